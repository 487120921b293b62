/*
 * Opens the share page with a single card, and passes its texts, file name and properties along
 * with the navigation. The card gets only the id of the leaderboard and reads its figures from the
 * store when it renders.
 */
import { commonTexts } from '#l10n/common.ts';
import { socialTexts } from '#l10n/social.ts';
import { goTo } from '#navigation/navigator.ts';
import { LeaderboardShareCard } from './LeaderboardShareCard.tsx';

/** Opens the share page with the member's rank. */
export const shareLeaderboard = (leaderboardId: string): void =>
  goTo('mediaShare', {
    extra: {
      title: commonTexts.share,
      cards: [{ content: <LeaderboardShareCard leaderboardId={leaderboardId} /> }],
      layoutName: 'Leaderboard',
      sharedProperties: { sharedItem: socialTexts.leaderboard },
      screenProperties: { leaderboard: leaderboardId },
      fileNameFor: () => 'wexal_leaderboard.png',
      shareTitle: socialTexts.leaderboard,
    },
  });
