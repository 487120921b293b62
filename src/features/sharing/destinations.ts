import type { IconNode } from 'lucide';
import { Copy, Download, Share } from 'lucide';
import type { ShareAnswer, SharedFile, StoryApp } from '#host/sharing.ts';
import {
  canSharePictures,
  copyPicture,
  savePicture,
  shareFile,
  shareStory,
} from '#host/sharing.ts';
import { commonTexts } from '#l10n/common.ts';
import { sharingTexts } from '#l10n/sharing.ts';
import { summariesTexts } from '#l10n/summaries.ts';
import { facebookIcon, instagramIcon } from './parts/appIcons.ts';
import { storyPicture } from './parts/storyPicture.ts';

interface Destination {
  readonly label: string;
  readonly icon: IconNode;
  readonly iconColor?: string;
  /** What the message about a missing picture calls it. */
  readonly kind: string;
  readonly isOffered: (storyApps: readonly StoryApp[]) => boolean;
  /** Tells whether it went, and where to; fails if it could not. */
  readonly send: (file: SharedFile, anchor: Element | null | undefined) => Promise<ShareAnswer>;
  readonly failure: string;
  /** For what shows no sign of its own. */
  readonly success?: string;
}

const story = (
  app: StoryApp,
  label: string,
  pictureOf: (card: Blob) => Blob | Promise<Blob>,
): Pick<Destination, 'label' | 'kind' | 'isOffered' | 'send'> => ({
  label,
  kind: app,
  isOffered: (storyApps) => storyApps.includes(app),
  send: async ({ content }) => {
    await shareStory(app, await pictureOf(content));
    return { success: true, destination: label };
  },
});

const { instagramStories, facebookStories, saveImage, share } = commonTexts;

/** Where a picture can go, in the order of the share panel. */
export const destinations = {
  instagram: {
    ...story('instagram', instagramStories, (card) => card),
    icon: instagramIcon,
    failure: sharingTexts.instagramStorySharingFailed,
  },
  facebook: {
    ...story('facebook', facebookStories, storyPicture),
    icon: facebookIcon,
    iconColor: '#1976d2',
    failure: sharingTexts.facebookStorySharingFailed,
  },
  save: {
    label: saveImage,
    icon: Download,
    kind: 'save',
    isOffered: () => true,
    send: async (file) => {
      await savePicture(file);
      return { success: true };
    },
    failure: summariesTexts.imageSavedFailed,
    success: sharingTexts.imageSaved,
  },
  copy: {
    label: sharingTexts.copyImage,
    icon: Copy,
    kind: 'copy',
    isOffered: () => !canSharePictures(),
    send: async ({ content }) => {
      await copyPicture(content);
      return { success: true, destination: sharingTexts.copyImage };
    },
    failure: summariesTexts.mediaShareError('copy'),
    success: sharingTexts.imageCopied,
  },
  share: {
    label: share,
    icon: Share,
    kind: 'share',
    isOffered: canSharePictures,
    send: shareFile,
    failure: summariesTexts.mediaShareError('share'),
  },
} satisfies Readonly<Record<string, Destination>>;

export type DestinationName = keyof typeof destinations;

export const destinationOf = (name: DestinationName): Destination => destinations[name];
