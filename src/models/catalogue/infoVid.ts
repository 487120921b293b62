/*
 * Declares introductory and instructional videos in two shapes: the full record, with its
 * descriptions and publishing state, and a tile that adds the duration and the member's
 * completion. Both build on the shared codecs for text, lists and traits. The enum is declared
 * before the field table that uses it.
 */
import { bool, integer, text } from '../kernel/codecs.ts';
import { list } from '../kernel/collections.ts';
import type { Shape } from '../kernel/record.ts';
import { optional, record } from '../kernel/record.ts';
import type { MemberOf } from '../kernel/wireEnum.ts';
import { wireEnum } from '../kernel/wireEnum.ts';
import { Level, PublishState } from './traits.ts';

/** The id of the group of videos that introduce the trainer to new members. */
export const WEXAL_101_GROUP = '176d8a2d-a27f-4d6e-ba6f-2df5f639789f';

/**
 * The keys are the names used in the code and the values are the strings in JSON, so a key can be
 * renamed without a change to the data.
 */
export const InfoVidType = wireEnum(
  'InfoVidType',
  {
    coachIntro: 'CoachIntro',
    tutorial: 'Tutorial',
    gettingStarted: 'GettingStarted',
    basics: 'Basics',
    screensaver: 'Screensaver',
    safetyVideo: 'SafetyVideo',
    unattendedDemo: 'UnattendedDemo',
    retailScreensaver: 'RetailScreensaver',
    retailIntro: 'RetailIntro',
    hospitality: 'Hospitality',
    other: '',
  },
  { fallback: 'other' },
);
export type InfoVidType = MemberOf<typeof InfoVidType>;

const infoVidFields = {
  id: text,
  title: text,
  shortDescription: optional(text),
  description: optional(text),
  assetId: optional(text),
  type: InfoVidType,
  publishState: optional(PublishState),
  groupIds: optional(list(text)),
  trainingTypeIds: optional(list(text)),
  relatedContentGroupIds: optional(list(text)),
};
export interface InfoVid extends Shape<typeof infoVidFields> {}
export const InfoVid = record<InfoVid>('InfoVid', infoVidFields);

/**
 * A tile has no plain `id`: the video's own id is in `infoVidId`, apart from `resourceId`. Unlike
 * `InfoVid`, it has no `type`.
 */
const infoVidTileFields = {
  resourceId: text,
  infoVidId: text,
  assetId: optional(text),
  title: text,
  duration: integer,
  level: optional(Level),
  completed: optional(bool),
  trainingTypeIds: optional(list(text)),
};
export interface InfoVidTile extends Shape<typeof infoVidTileFields> {}
export const InfoVidTile = record<InfoVidTile>('InfoVidTile', infoVidTileFields);
