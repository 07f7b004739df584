import path from 'node:path';
import { channel } from './base/channel';
import { Db, setAside } from './base/database';
import { painter } from './media/pictures/painter';
import { renew } from './demo/renew';
import { files } from './media/files';
import { auth, kitChooser } from './hosted/auth';
import { Documents } from './hosted/documents';
import { live } from './hosted/live';
import { mailPages } from './hosted/mail-pages';
import { documentStore } from './hosted/talks';
import { links } from './web/links';
import { maps } from './web/maps';
import { Media } from './media/media';
import { paymentScreen } from './web/payment';
import { postcodes } from './web/postcode';
import { pushes } from './hosted/push';
import type { Responder } from './base/server';
import type { Service, Topic } from './topic';
import { topics } from './topics';
import { legalPages } from './web/legal-pages';
import { parcels } from './web/parcels';
import { translate } from './web/translate';

type Options = Partial<Pick<Service, 'now' | 'say' | 'reviewAfter'>> & {
  /** The folder of the database and the media. Without one, the data lives in memory. */
  data?: string;
  /** The folder of the demo community's pictures, when services share them. */
  pictures?: string;
};

/** The whole local service: data, demo community and everything that it answers. */
export const createService = (options: Options = {}) => {
  const { data, pictures, now = () => new Date(), say = console.log, reviewAfter = 20_000 } = options;
  const db = data ? openFilled(path.join(data, 'zelvoria.db'), say) : Db.inMemory();
  const media = new Media(path.join(data ?? '.cache', 'media'), painter, pictures);
  const { push, listen } = pushes();
  const told = { say: db.onceKept(say), push: db.onceKept(push) };
  const service: Service = { db, media, documents: new Documents(db), now, reviewAfter, ...told };
  fill(service, topics);
  renew(db, now());

  const configuration: Responder = ({ path: asked, origin }) =>
    /^\/service\/version\/\w+\/\d+\/(ios|android)\/env\.json$/.test(asked)
      ? { json: { http_url: `${origin}/service/api`, resume_second: 3600 } }
      : undefined;

  const hosted = [auth, kitChooser, mailPages, paymentScreen, parcels, documentStore].map((part) => part(service));
  const responders: Responder[] = [
    configuration, channel(topics, service), files(media), translate, links, maps, postcodes, legalPages, listen, ...hosted,
  ];
  return { service, responders, upgrade: live(service) };
};

const tables = topics.map((topic) => topic.tables).join('\n');

/** Opens last time's data. When its tables have changed since, the old file is set aside. */
const openFilled = (file: string, say: Service['say']) => {
  const db = Db.open(file, say);
  db.define('create table if not exists made (tables text)');
  const made = db.get<{ tables: string }>`select tables from made`;
  if (!made || made.tables === tables) return db;
  db.close();
  say(`This version keeps its data in another form. Last time's was kept as ${setAside(file)}; a new one begins.`);
  return Db.open(file, say);
};

/** Makes the tables and the demo community in an empty database. */
const fill = (service: Service, all: Topic[]) => {
  const { db } = service;
  db.define('create table if not exists made (tables text)');
  if (db.get`select tables from made`) return;
  db.transaction(() => {
    db.define(tables);
    for (const topic of all) topic.seed?.(service);
    db.run`insert into made values (${tables})`;
  });
};
