import type { TaskContext } from '#design/hooks/taskContext.ts';
import { ChatAnnouncement } from '#features/coachChat/wexi/ChatAnnouncement.tsx';
import { saveSeenFlag } from '#features/profile/saveSeenFlag.ts';
import type { UserSettings } from '#models/account/settings.ts';
import type { AppState } from '#models/AppState.ts';
import { selectFromStore } from '#store/appStore.ts';
import { selectFeatureFlag } from '#store/featureFlags.ts';
import { selectIsClinicAccount } from '#store/selectors.ts';
import { selectHasYearInReviewStats } from '../selectors.ts';
import { YearInReviewAnnouncement } from './YearInReviewAnnouncement.tsx';

interface Announcement {
  readonly condition: (state: AppState) => boolean;
  readonly seen?: keyof UserSettings;
  readonly open: (context: TaskContext) => unknown;
}

const asNews = { fullScreen: true, transition: 'grow' } as const;

const hasFirstChat = selectFeatureFlag('mobile_chatbot');
const isPromoted = selectFeatureFlag('mobile_kestrune_promo');
const isPreOrder = selectFeatureFlag('mobile_kestrune_pre_order');

/** Announcements that are shown once when the member opens the app, one on each start. */
const announcements: readonly Announcement[] = [
  {
    seen: 'hasSeenYearInReviewPromo',
    condition: (state) =>
      selectHasYearInReviewStats(state) &&
      !state.userSettings?.hasSeenYearInReviewPromo &&
      !selectIsClinicAccount(state),
    open: (context) =>
      context.openPage(YearInReviewAnnouncement, {}, { screenName: 'yearInReview', ...asNews }),
  },
  {
    seen: 'hasSeenPublicProfilePopUp',
    // Skip members without this setting.
    condition: (state) =>
      state.userSettings?.hasSeenPublicProfilePopUp === false && !selectIsClinicAccount(state),
    open: (context) => context.goTo('socialOnboarding', { flow: 'start' }),
  },
  {
    seen: 'hasSeenKestrunePromo',
    condition: (state) =>
      isPromoted(state) && !isPreOrder(state) && !state.userSettings?.hasSeenKestrunePromo,
    open: (context) => context.goTo('sorvalePromo', { isPreOrderState: false }),
  },
  {
    seen: 'hasSeenKestrunePreOrderPromo',
    condition: (state) =>
      isPromoted(state) && isPreOrder(state) && !state.userSettings?.hasSeenKestrunePreOrderPromo,
    open: (context) => context.goTo('sorvalePromo', { isPreOrderState: true }),
  },
  {
    // The announcement itself saves that it was seen, when the member has accepted.
    condition: (state) =>
      hasFirstChat(state) &&
      !state.userSettings?.hasSeenChatbotAnnouncementModal &&
      !selectIsClinicAccount(state),
    open: (context) =>
      context.openPage(ChatAnnouncement, {}, { screenName: 'chatbotAnnoucement', ...asNews }),
  },
];

/**
 * Shows the first announcement that the member hasn't seen. It opens without waiting for the save:
 * otherwise, the member could open another page first, and would never see it.
 */
export function announceNews(context: TaskContext): void {
  const announcement = selectFromStore(
    (state) => state.userSettings && announcements.find(({ condition }) => condition(state)),
  );
  if (!announcement) return;
  if (announcement.seen) void saveSeenFlag(announcement.seen);
  announcement.open(context);
}
