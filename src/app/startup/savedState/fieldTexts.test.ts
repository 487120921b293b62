import { expect, test } from 'vitest';
import { SecureStorage } from '#models/account/session.ts';
import { UserInfo } from '#models/account/userInfo.ts';
import { integer, text } from '#models/kernel/codecs.ts';
import { list, map } from '#models/kernel/collections.ts';
import { formatJson, parseJson } from '#models/kernel/json.ts';
import { readSaved } from './fieldTexts.ts';
import { textOfField } from './texts.ts';

test('readSaved drops only the invalid value of a session', () => {
  const json = {
    token: 'token',
    refreshToken: 'refresh',
    launchDarklyUniqueId: 'flags',
    userInfo: { id: 'm1', gender: 'unheard of' },
  };
  const failures: unknown[] = [];
  const session = readSaved(SecureStorage, formatJson(json), (failure) => failures.push(failure));
  expect(session).toEqual(SecureStorage.make({ ...json, userInfo: UserInfo.make({ id: 'm1' }) }));
  expect(failures).toHaveLength(1);
});

test.each([
  ['a list', list(integer), '[1,"two",3]', [1, 3]],
  ['a map', map(text, integer), '{"a":1,"b":"two"}', new Map([['a', 1]])],
  ['a list instead of a map', map(text, integer), '[1]', undefined],
  ['text that isn’t JSON', text, '{"a', undefined],
])('readSaved returns only the valid part of %s', (_name, kind, saved, expected) => {
  expect(readSaved(kind, saved, () => {})).toEqual(expected);
});

test('textOfField reuses cached texts without changing the result', () => {
  const kind = map(integer, list(text));
  const shared = ['x'];
  const value = new Map([
    [1, shared],
    [2, shared],
  ]);
  const changed = new Map(value).set(1, ['"y"']);
  for (const one of [value, changed, value])
    expect(parseJson(textOfField(kind, one))).toEqual(kind.write(one));
  expect(textOfField(list(list(text)), [shared, []])).toBe('[["x"],[]]');
});
