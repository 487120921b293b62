import { AppButton } from '#design/buttons/AppButton.tsx';
import { useToday } from '#design/hooks/useToday.ts';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { PageHeading } from '#design/text/PageHeading.tsx';
import { reviewYear } from '#features/yearInReview/reviewYear.ts';
import { commonTexts } from '#l10n/common.ts';
import type { OpenPage } from '#navigation/routes.ts';
import css from './YearInReviewAnnouncement.module.css';

/** Announces that the member's year in review is available. */
export const YearInReviewAnnouncement = ({ replace }: { readonly replace: OpenPage }) => (
  <PageScaffold
    dark="page"
    className={css.page}
    bottom={
      <AppButton
        label={commonTexts.yearInReview}
        cta={{ buttonText: commonTexts.yearInReview }}
        onTap={() => replace('yearInReview', {})}
      />
    }
  >
    <div className={css.content}>
      <span className={css.year}>{reviewYear(useToday())}</span>
      <PageHeading className={css.name}>{commonTexts.yearInReview}</PageHeading>
    </div>
  </PageScaffold>
);
