import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { Field } from '../forms/field';
import { Unsent } from './unsent';

it('keeps what a person wrote in an editor until it is sent, and nothing else', () => {
  const unsent = TestBed.inject(Unsent);
  const session = TestBed.inject(DatahelperProvider);
  const open = (tag: string) => unsent.open('post/create', () => ({ tag, words: signal(''), title: new Field() }));
  session.setMyAcctId(1);
  open('roof');
  const begun = open('street');
  expect(begun.tag).toBe('street');

  begun.title.value.set('Two shoes');
  expect(open('roof')).toBe(begun);
  session.setMyAcctId(2);
  expect(open('roof')).not.toBe(begun);
  session.setMyAcctId(1);
  unsent.forget('post/create');
  expect(open('roof').title.value()).toBe('');
});
