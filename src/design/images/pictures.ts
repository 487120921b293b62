import type { Size } from '#models/size.ts';
import { onSessionEnd } from '#store/session.ts';
import { assetImageUrl } from './assetRequest.ts';
import { fetchPicture } from './fetchPicture.ts';

/** A picture that the page can show. */
export interface Picture {
  /** Gives its address inside the page. */
  readonly loading: Promise<string>;
  /** The same, once it is there. */
  address?: string;
  users: number;
}

/** Pictures out of sight that stay at hand: a list that scrolls back has them at once. */
const SPARE = 40;

/** By the cloud's address, the latest used last. */
const pictures = new Map<string, Picture>();

function drop(url: string, { address }: Picture): void {
  pictures.delete(url);
  if (address) URL.revokeObjectURL(address);
}

function load(url: string, assetId: string, size: Size): Picture {
  const loading = fetchPicture(assetId, size).then((content) => URL.createObjectURL(content));
  const picture: Picture = { loading, users: 0 };
  loading.then(
    (address) => {
      picture.address = address;
      if (pictures.get(url) !== picture) URL.revokeObjectURL(address);
    },
    () => pictures.get(url) === picture && pictures.delete(url),
  );
  return picture;
}

/** What is there of a picture, without asking for it. */
export const knownPicture = (assetId: string, size: Size): string | undefined =>
  pictures.get(assetImageUrl(assetId, size))?.address;

/** Whoever takes a picture gives it back with `releasePicture`. */
export function takePicture(assetId: string, size: Size): Picture {
  const url = assetImageUrl(assetId, size);
  const picture = pictures.get(url) ?? load(url, assetId, size);
  pictures.delete(url);
  pictures.set(url, picture);
  picture.users += 1;
  return picture;
}

export function releasePicture(picture: Picture): void {
  picture.users -= 1;
  const spare = [...pictures].filter(([, { users }]) => users === 0);
  for (const [url, one] of spare.slice(0, -SPARE)) drop(url, one);
}

/** Has a picture at hand before it comes into sight. Gives its address inside the page. */
export function preloadPicture(assetId: string, size: Size): Promise<string> {
  const picture = takePicture(assetId, size);
  releasePicture(picture);
  return picture.loading;
}

onSessionEnd(() => {
  for (const [url, picture] of pictures) drop(url, picture);
});
