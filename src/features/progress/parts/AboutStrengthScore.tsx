/*
 * Shows a short text about the strength score, with a row below it that opens an article with
 * more.
 */
import { reportTap } from '#design/buttons/reportTap.ts';
import { ListRow } from '#design/rows/ListRow.tsx';
import { commonTexts } from '#l10n/common.ts';
import { progressTexts } from '#l10n/progress.ts';
import { goTo } from '#navigation/navigator.ts';
import { ProgressSection } from './ProgressPage.tsx';
import css from './StrengthScore.module.css';

/**
 * The tap is reported under the same text that the row shows as its title, before the navigation
 * starts. The article opens as a full-screen dialog.
 */
function readMore(): void {
  reportTap({ buttonText: progressTexts.strengthScoreLearnMore });
  goTo('articleDetails', {
    articleId: 'gid://shopify/Article/610250359066',
    fromWhere: 'Progress Over Time: Strength Scores',
    fullScreenDialog: true,
  });
}

export const AboutStrengthScore = () => (
  <ProgressSection title={commonTexts.about}>
    <p className={css.text}>{progressTexts.aboutStrengthScore}</p>
    <div className={css.more}>
      <ListRow
        size="small"
        isTitleWrapping
        title={progressTexts.strengthScoreLearnMore}
        onTap={readMore}
        testKey="e2e:learn-more-about-strength-score"
      />
    </div>
  </ProgressSection>
);
