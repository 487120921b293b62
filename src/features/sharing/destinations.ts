import type { IconNode } from 'lucide';
import { Copy, Download, Share } from 'lucide';
import { subscribeToAppLifecycle } from '#host/lifecycle.ts';
import type { SharedFile, ShareResult, StoryApp } from '#host/sharing.ts';
import {
  canSharePictures,
  copyPicture,
  savePicture,
  shareFiles,
  shareStory,
} from '#host/sharing.ts';
import { commonTexts } from '#l10n/common.ts';
import { sharingTexts } from '#l10n/sharing.ts';
import { facebookIcon, instagramIcon } from './parts/appIcons.ts';
import { storyPicture } from './parts/storyPicture.ts';

interface Destination {
  readonly label: string;
  readonly icon: IconNode;
  readonly iconColor?: string;
  /** Name of the action in the error message about a missing image. */
  readonly kind: string;
  readonly isOffered: (storyApps: readonly StoryApp[], count: number) => boolean;
  /** Shares the files. Returns the destination and if the files were sent. Throws if that fails. */
  readonly send: (
    files: readonly SharedFile[],
    anchor: Element | null | undefined,
  ) => Promise<ShareResult>;
  readonly failure: (count: number) => string;
  /** The message after success. Only for destinations that don't show one themselves. */
  readonly success?: (count: number) => string;
}

/**
 * Resolves when the member returns to the app. Story apps accept one image at a time, and each one
 * leaves this app.
 */
const memberIsBack = (): Promise<void> =>
  new Promise((resolve) => {
    const stop = subscribeToAppLifecycle((state) => {
      if (state !== 'resumed') return;
      stop();
      resolve();
    });
  });

const story = (
  app: StoryApp,
  label: string,
  pictureOf: (card: Blob) => Blob | Promise<Blob>,
): Pick<Destination, 'label' | 'kind' | 'isOffered' | 'send'> => ({
  label,
  kind: app,
  isOffered: (storyApps) => storyApps.includes(app),
  send: async (files) => {
    let isBack = Promise.resolve();
    for (const { content } of files) {
      await isBack;
      isBack = memberIsBack(); // subscribe first, because the phone may respond only after the return
      await shareStory(app, await pictureOf(content));
    }
    return { success: true, destination: label };
  },
});

/** The destinations, in the order of the share panel. */
const destinations = {
  instagram: {
    ...story('instagram', sharingTexts.instagramStories, (card) => card),
    icon: instagramIcon,
    failure: () => sharingTexts.instagramStorySharingFailed,
  },
  facebook: {
    ...story('facebook', sharingTexts.facebookStories, storyPicture),
    icon: facebookIcon,
    iconColor: '#1976d2',
    failure: () => sharingTexts.facebookStorySharingFailed,
  },
  save: {
    label: sharingTexts.saveImage,
    icon: Download,
    kind: 'save',
    isOffered: () => true,
    send: async (files) => {
      for (const file of files) await savePicture(file);
      return { success: true };
    },
    failure: (count) =>
      count > 1 ? sharingTexts.imagesSavedFailed : sharingTexts.imageSavedFailed,
    success: (count) => (count > 1 ? sharingTexts.imagesSaved : sharingTexts.imageSaved),
  },
  copy: {
    label: sharingTexts.copyImage,
    icon: Copy,
    kind: 'copy',
    isOffered: (_storyApps, count) => count === 1 && !canSharePictures(),
    send: async ([file]) => {
      await copyPicture(file!.content);
      return { success: true, destination: sharingTexts.copyImage };
    },
    failure: () => sharingTexts.mediaShareError('copy'),
    success: () => sharingTexts.imageCopied,
  },
  share: {
    label: commonTexts.share,
    icon: Share,
    kind: 'share',
    isOffered: canSharePictures,
    send: shareFiles,
    failure: () => sharingTexts.mediaShareError('share'),
  },
} satisfies Readonly<Record<string, Destination>>;

export type DestinationName = keyof typeof destinations;

export const destinationOf = (name: DestinationName): Destination => destinations[name];

/** Returns the destinations that accept this number of images. */
export const destinationsFor = (
  storyApps: readonly StoryApp[],
  count = 1,
): readonly DestinationName[] =>
  (Object.keys(destinations) as DestinationName[]).filter((name) =>
    destinationOf(name).isOffered(storyApps, count),
  );
