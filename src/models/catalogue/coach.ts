import { bool, text } from '../kernel/kinds.ts';
import type { Shape } from '../kernel/record.ts';
import { initially, keyed, optional, record } from '../kernel/record.ts';

const coachFields = {
  id: text,
  name: text,
  mediaId: optional(text),
  imageUrl: optional(text),
  assetId: optional(text),
  active: optional(bool),
  firstName: optional(text),
  instagramHandle: optional(text),
  bannerAssetId: optional(text),
  song: optional(text),
  trainingStyle: optional(text),
  rawAbout: keyed('about', optional(text)),
  guest: keyed('isGuest', optional(bool)),
  liveAssetId: optional(text),
  infoVidId: optional(text),
  isNew: initially(bool, false),
  featured: optional(bool),
};
export interface Coach extends Shape<typeof coachFields> {}
export const Coach = record<Coach, 'isNew'>('Coach', coachFields);

/** A name may have a note behind it, in parentheses. */
export const coachDisplayName = ({ name }: Coach): string => name.replace(/\(.*/s, '').trim();

/** As friends call them. */
export const coachFirstName = ({ firstName, name }: Coach): string =>
  firstName || name.split(' ')[0]!;

/** With it begin the texts of some coaches, to say that they are guests. */
const GUEST_MARK = /^\s*\(guest\)/i;

export const isGuestCoach = ({ guest, rawAbout = '' }: Coach): boolean =>
  guest ?? GUEST_MARK.test(rawAbout);

export const coachAboutText = ({ rawAbout }: Coach): string | undefined =>
  rawAbout?.replace(GUEST_MARK, '').trim();

/** Those who give workouts at present. */
export const activeCoachesByName = (
  coaches: ReadonlyMap<string, Coach> = new Map(),
): readonly Coach[] =>
  [...coaches.values()]
    .filter(({ active }) => active)
    .toSorted((one, other) => one.name.localeCompare(other.name));
