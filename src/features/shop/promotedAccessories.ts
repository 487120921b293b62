/*
 * Ties each promoted accessory to its intro video, workout filter and shop page in one table, and
 * derives the lookups from it. `accessoryVideo` goes from accessory to video and
 * `accessoryOfVideo` goes back by the same id, so the ids have to differ: with a duplicate, the
 * first entry would win.
 */
import { shopUrl } from '#api/hosts.ts';
import { openExternalUrl } from '#design/buttons/openExternalUrl.ts';
import { accessoryName } from '#l10n/accessoryTexts.ts';
import { ANKLE_STRAPS, KESTRUNE } from '#models/catalogue/filterItemIds.ts';
import { InfoVidTile } from '#models/catalogue/infoVid.ts';
import { infoVidIds } from '#models/catalogue/infoVidIds.ts';

/** Accessories with an intro video, which is followed by the workouts that need them. */
export const promotedAccessories = {
  ankleStraps: {
    infoVidId: infoVidIds.ankleStraps,
    workoutFilterId: ANKLE_STRAPS,
    shopPage: '/products/wexal-ankle-straps',
  },
  kestrune: {
    infoVidId: infoVidIds.kestrune,
    workoutFilterId: KESTRUNE[0],
    shopPage: '/products/wexal-ruredad-ozuva',
  },
} as const;

/**
 * Follows the keys of the table, so a new entry extends this type too.
 */
export type PromotedAccessory = keyof typeof promotedAccessories;

export const accessoryVideo = (accessory: PromotedAccessory): InfoVidTile =>
  InfoVidTile.make({
    resourceId: '',
    infoVidId: promotedAccessories[accessory].infoVidId,
    title: accessoryName(accessory),
    duration: 0,
  });

/** Returns the accessory that a video introduces. */
export const accessoryOfVideo = (infoVidId: string): PromotedAccessory | undefined =>
  (Object.keys(promotedAccessories) as PromotedAccessory[]).find(
    (accessory) => promotedAccessories[accessory].infoVidId === infoVidId,
  );

/**
 * The page path has to start with a slash because it is appended directly, as in
 * "/collections/accessories/products/wexal-ankle-straps".
 */
export const openAccessoryShop = (accessory: PromotedAccessory): void =>
  openExternalUrl(shopUrl(`/collections/accessories${promotedAccessories[accessory].shopPage}`), {
    kind: 'wexalAccessories',
  });
