/*
 * Builds the share content for the strength score from what the store holds at the moment of the
 * call. The first card sums up the overall score, its change and the best score of each region; a
 * card for each body region follows. As the store is read without a hook, this can be called from
 * an event handler, and the summary doesn't follow later changes.
 */
import { commonTexts } from '#l10n/common.ts';
import { formatScore, formatWholeNumber } from '#l10n/format.ts';
import { progressTexts } from '#l10n/progress.ts';
import type { BodyRegion } from '#models/progress/strengthScoreValues.ts';
import { bestScore, bodyRegions } from '#models/progress/strengthScoreValues.ts';
import type { ShareContent } from '#models/social/sharing.ts';
import { selectFromStore } from '#store/appStore.ts';
import { selectCurrentStrengthScores } from '#store/selectors.ts';
import { ScoreShareCard } from './cards/ScoreShareCard.tsx';
import { StatsShareCard } from './cards/StatsShareCard.tsx';

/** Returns the share cards for the member's score, and for the history of each body region. */
export function shareStrengthScore(): ShareContent {
  const scores = selectFromStore((state) => state.strengthScoreUniqueActivityAllTime);
  // A difference that isn't in the store counts as 0, so the card then shows '+0%'.
  const change = selectFromStore((state) => state.strengthScoreActivityAllTimeDifference) ?? 0;
  const overall = selectFromStore(selectCurrentStrengthScores)?.get('overall')?.score;
  const best = (region: BodyRegion) => formatWholeNumber(bestScore(scores, region));
  // The improvement is passed as a number only if it is positive; otherwise the fourth entry
  // supplies the text. A change of 12 is passed as 12, 0 becomes '+0%', and -3 becomes the text
  // for "not available". The rows of kind 'text' likewise leave the value undefined and bring
  // their finished text.
  return {
    cards: [
      {
        content: (
          <StatsShareCard
            figure={formatScore(overall)}
            title={commonTexts.strengthScore}
            rows={[
              [
                progressTexts.totalImprovement,
                'percentageDifference',
                change > 0 ? change : undefined,
                change === 0 ? '+0%' : commonTexts.na,
              ],
              [progressTexts.bestUpper, 'text', undefined, best('upperBody')],
              [progressTexts.bestCore, 'text', undefined, best('core')],
              [progressTexts.bestLower, 'text', undefined, best('lowerBody')],
            ]}
          />
        ),
      },
      ...bodyRegions.map((region) => ({ content: <ScoreShareCard region={region} /> })),
    ],
    layoutName: 'Progress Over Time: Strength Scores',
    sharedProperties: { sharedItem: commonTexts.strengthScore },
    screenProperties: { homescreen: 'strengthScore' },
    fileNameFor: () => 'wexal_strength_score.png',
    shareTitle: progressTexts.profileSummary,
  };
}
