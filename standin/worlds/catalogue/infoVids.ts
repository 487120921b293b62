/*
 * Makes the list of short videos that explain the trainer, the coaches and the training types. One
 * helper fills in the common fields, and the list is assembled once from fixed titles and from the
 * coaches and training types. Lengths are not stored: they are worked out from a video's id when
 * asked for.
 */
import type { InfoVidType } from '#models/catalogue/infoVid.ts';
import { InfoVid } from '#models/catalogue/infoVid.ts';
import { slug } from '../names.ts';
import { randomFrom } from '../random.ts';
import { coaches } from './coaches.ts';
import { trainingTypes } from './trainingTypes.ts';

/** The id of the group with the "Wexal 101" videos. */
const WEXAL_101 = '176d8a2d-a27f-4d6e-ba6f-2df5f639789f';

const infoVid = (
  title: string,
  type: InfoVidType,
  groupIds: readonly string[],
  more: Partial<InfoVid> = {},
): InfoVid => {
  // Worked out first because assetId needs it too. A video without a given id gets one from its
  // title, so such titles must differ enough to give different slugs.
  const id = more.id ?? slug(title);
  return InfoVid.make({
    id,
    title,
    type,
    groupIds,
    shortDescription: `${title}, in a few minutes.`,
    description: `${title}, in a few minutes. Watch it once and you will not need the manual.`,
    assetId: `info-vid-${id}`,
    publishState: 'published',
    ...more,
  });
};

const introductions = [
  'Welcome to Wexal',
  'Your First Workout',
  'Digital Weight, Explained',
  'Arms, Handles, Bar and Rope',
  'Turning Weight On and Off',
  'Choosing a Program You Will Finish',
];

/**
 * The name of the training type is put before each tip, which keeps the slugs of different types
 * apart.
 */
const proTips = ['Set Your Stance', 'Breathe With the Movement', 'What to Do Next'];

/**
 * Coaches without a video id are filtered out first, which is why the `!` after it holds. Each
 * training type adds four videos: one about itself, in no group, and three tips, grouped under its
 * filter item so that they can be found by type.
 */
export const infoVids: readonly InfoVid[] = [
  ...introductions.map((title) => infoVid(title, 'gettingStarted', [WEXAL_101])),
  ...coaches
    .filter(({ infoVidId }) => infoVidId !== undefined)
    .map(({ name, infoVidId }) => infoVid(`Meet ${name}`, 'coachIntro', [], { id: infoVidId! })),
  ...trainingTypes.flatMap(({ id, name, infoVidId, filterItemId }) => [
    infoVid(`About ${name}`, 'basics', [], { id: infoVidId }),
    ...proTips.map((tip) =>
      infoVid(`${name}: ${tip}`, 'tutorial', [filterItemId!], { trainingTypeIds: [id] }),
    ),
  ]),
  // The app plays these videos by their ids.
  infoVid('Kestrune', 'basics', [], { id: 'adfc230b-9953-43e4-8555-68d15422d573' }),
  infoVid('Ankle Straps', 'basics', [], { id: 'b0567eb3-e040-4a2f-8c58-3a32c04c8256' }),
  infoVid('Zephyn by Wexal', 'basics', [], { id: '2b124159-6c56-400c-ba17-b48b4ef5390a' }),
  infoVid('Wexal Lumero', 'basics', [], { id: 'eb3b37a8-6bb4-40c5-bdb4-52ac00fc25d7' }),
  infoVid('Wexal Lumero (first trainer)', 'basics', [], {
    id: 'b1f2ded5-df68-4dfa-b84d-bbdb661c4826',
  }),
];

/** Returns the length of a video in seconds. */
export const lengthOf = ({ id }: InfoVid): number => randomFrom(id).between(45, 400);
