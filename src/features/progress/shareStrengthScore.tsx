import { commonTexts } from '#l10n/common.ts';
import { formatScore } from '#l10n/format.ts';
import { progressTexts } from '#l10n/progress.ts';
import type { ShareContent } from '#models/social/sharing.ts';
import { selectFromStore } from '#store/appStore.ts';
import { selectCurrentStrengthScores } from '#store/selectors.ts';
import { ScoreShareCard } from './cards/ScoreShareCard.tsx';
import { StatsShareCard } from './cards/StatsShareCard.tsx';
import { bestScore, bodyRegions } from './strengthScores.ts';

/** The member's score, and how each part of the body came to its own. */
export function shareStrengthScore(): ShareContent {
  const scores = selectFromStore((state) => state.strengthScoreUniqueActivityAllTime);
  const change = selectFromStore((state) => state.strengthScoreActivityAllTimeDifference) ?? 0;
  const overall = selectFromStore(selectCurrentStrengthScores)?.get('overall')?.score;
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
                change < 0 ? undefined : change,
                commonTexts.na,
              ],
              [progressTexts.bestUpper, 'number', bestScore(scores, 'upperBody')],
              [progressTexts.bestCore, 'number', bestScore(scores, 'core')],
              [progressTexts.bestLower, 'number', bestScore(scores, 'lowerBody')],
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
