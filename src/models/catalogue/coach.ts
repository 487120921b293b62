import { bool, text } from '../kernel/codecs.ts';
import type { Shape } from '../kernel/record.ts';
import { optional, record, withDefault, withKey } from '../kernel/record.ts';

/** The id of the golf coach, whose profile shows golf tips instead of programs. */
export const GOLF_COACH = 'd0d3e967-75ea-47ff-b4ab-9b773e3f5c5e';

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
  rawAbout: withKey('about', optional(text)),
  guest: withKey('isGuest', optional(bool)),
  liveAssetId: optional(text),
  infoVidId: optional(text),
  isNew: withDefault(bool, false),
  featured: optional(bool),
};
export interface Coach extends Shape<typeof coachFields> {}
export const Coach = record<Coach, 'isNew'>('Coach', coachFields);

/** Returns the name without the note in parentheses that some names have. */
export const coachDisplayName = ({ name }: Coach): string => name.replace(/\(.*/s, '').trim();

/** Returns the first name. Falls back to the first word of the name. */
export const coachFirstName = ({ firstName, name }: Coach): string =>
  firstName || name.split(' ')[0]!;

/** Marks a guest coach, at the start of the text about them. */
const GUEST_MARK = /^\s*\(guest\)/i;

export const isGuestCoach = ({ guest, rawAbout = '' }: Coach): boolean =>
  guest ?? GUEST_MARK.test(rawAbout);

export const coachAboutText = ({ rawAbout }: Coach): string | undefined =>
  rawAbout?.replace(GUEST_MARK, '').trim();

/** Returns the coaches who currently give workouts. */
export const activeCoachesByName = (
  coaches: ReadonlyMap<string, Coach> = new Map(),
): readonly Coach[] =>
  [...coaches.values()]
    .filter(({ active }) => active)
    .toSorted((one, other) => one.name.localeCompare(other.name));
