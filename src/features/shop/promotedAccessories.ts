import { shopAddress } from '#api/hosts.ts';
import { openExternalUrl } from '#design/buttons/openExternalUrl.ts';
import { accessoryName } from '#l10n/accessoryTexts.ts';
import { InfoVidTile } from '#models/catalogue/infoVid.ts';

/** Accessories with an intro video, which is followed by the workouts that need them. */
export const promotedAccessories = {
  ankleStraps: {
    filmId: 'b0567eb3-e040-4a2f-8c58-3a32c04c8256',
    workoutFilterId: '2eab10ab-400e-4c1d-808a-878e4e8d483b',
    shopPage: '/products/wexal-ankle-straps',
  },
  kestrune: {
    filmId: 'adfc230b-9953-43e4-8555-68d15422d573',
    workoutFilterId: '45fc7fd4-ab8f-44a1-a91d-37f82ea892ad',
    shopPage: '/products/wexal-ruredad-ozuva',
  },
} as const;

export type PromotedAccessory = keyof typeof promotedAccessories;

export const accessoryFilm = (accessory: PromotedAccessory): InfoVidTile =>
  InfoVidTile.make({
    resourceId: '',
    infoVidId: promotedAccessories[accessory].filmId,
    title: accessoryName(accessory),
    duration: 0,
  });

/** Returns the accessory that a video introduces. */
export const accessoryOfFilm = (filmId: string): PromotedAccessory | undefined =>
  (Object.keys(promotedAccessories) as PromotedAccessory[]).find(
    (accessory) => promotedAccessories[accessory].filmId === filmId,
  );

export const openAccessoryShop = (accessory: PromotedAccessory): void =>
  openExternalUrl(
    shopAddress(`/collections/accessories${promotedAccessories[accessory].shopPage}`),
    { kind: 'wexalAccessories' },
  );
