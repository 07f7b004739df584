import fs from 'node:fs';
import os from 'node:os';
import path from 'node:path';
import { Db } from './database';
import { remedy } from './remedy';

const adviceOn = (work: () => unknown) => {
  try {
    return work();
  } catch (error) {
    return remedy(error);
  }
};

it('says what to do about a full disk, and about a file where its folder belongs', () => {
  const db = Db.inMemory();
  db.define('create table note (text text); pragma max_page_count = 9');
  const fill = () => db.transaction(() => db.insertAll('note', Array.from({ length: 99 }, () => ({ text: 'a'.repeat(999) }))));
  expect(adviceOn(fill)).toContain('disk is full');
  expect(db.all`select * from note`).toEqual([]);

  const file = path.join(fs.mkdtempSync(path.join(os.tmpdir(), 'data-')), 'data');
  fs.writeFileSync(file, '');
  expect(adviceOn(() => Db.open(path.join(file, 'zelvoria.db')))).toContain(`folder ${file}.`);
});

it('tells others only of what is kept, once it is, and all of them', () => {
  vi.spyOn(console, 'error').mockImplementation(() => undefined);
  const db = Db.inMemory();
  db.define('create table note (text text unique)');
  const heard: string[] = [];
  const tellNobody = db.onceKept(() => {
    throw new Error('gone');
  });
  const tell = db.onceKept((text: string) => heard.push(`${text} of ${db.all`select * from note`.length}`));
  const write = (...texts: string[]) =>
    db.transaction(() => {
      for (const text of texts) {
        db.transaction(() => db.insert('note', { text }));
        tellNobody();
        tell(text);
      }
    });
  expect(() => write('lost', 'twice', 'twice')).toThrow('UNIQUE');
  write('first', 'second');
  tell('later');
  expect(heard).toEqual(['first of 2', 'second of 2', 'later of 2']);
});

it('keeps what can be read of a text that was cut in the middle of an emoji', () => {
  const db = Db.inMemory();
  db.define('create table note (text text)');
  db.insert('note', { text: 'Bravo 👏'.slice(0, -1) });
  db.run`insert into note values (${'👏'.slice(1)})`;
  expect(db.all`select text from note`).toEqual([{ text: 'Bravo ' }, { text: '' }]);
});
