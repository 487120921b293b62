/*
 * Builds the list of help videos from plain titles, the coaches and the training types. Titles
 * pass through infoVid, which derives texts, ids and asset ids, and the results are joined in one
 * fixed order. A length isn't stored but drawn from the video's id on request.
 */
import type { InfoVidType } from '#models/catalogue/infoVid.ts';
import { InfoVid, WEXAL_101_GROUP } from '#models/catalogue/infoVid.ts';
import { infoVidIds } from '#models/catalogue/infoVidIds.ts';
import { slug } from '../names.ts';
import { randomFrom } from '../random.ts';
import { coaches } from './coaches.ts';
import { trainingTypes } from './trainingTypes.ts';

const infoVid = (
  title: string,
  type: InfoVidType,
  groupIds: readonly string[],
  more: Partial<InfoVid> = {},
): InfoVid => {
  // The id is settled before the record is made because the asset id contains it too. Since more
  // is spread last, an id that is present but undefined would overwrite this fallback, so coaches
  // without a video are filtered out beforehand.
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
 * Each training type repeats these tips. Its name goes in front of the tip, which keeps titles,
 * and the ids made from them, apart.
 */
const proTips = ['Set Your Stance', 'Breathe With the Movement', 'What to Do Next'];

export const infoVids: readonly InfoVid[] = [
  ...introductions.map((title) => infoVid(title, 'gettingStarted', [WEXAL_101_GROUP])),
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
  infoVid('Kestrune', 'basics', [], { id: infoVidIds.kestrune }),
  infoVid('Ankle Straps', 'basics', [], { id: infoVidIds.ankleStraps }),
  infoVid('Zephyn by Wexal', 'basics', [], { id: infoVidIds.zephyn }),
  infoVid('Wexal Lumero', 'basics', [], { id: infoVidIds.lumeroMk2 }),
  infoVid('Wexal Lumero (first trainer)', 'basics', [], {
    id: infoVidIds.lumeroMk1,
  }),
];

/** Returns the length of a video in seconds. */
export const lengthOf = ({ id }: InfoVid): number => randomFrom(id).between(45, 400);
