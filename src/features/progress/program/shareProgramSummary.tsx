/*
 * Builds a picture card with a program's results and opens the share page with it. The card is
 * handed over as a finished element in the navigation data, together with the title, the file name
 * and the properties for reporting.
 */
import { AssetImage } from '#design/images/AssetImage.tsx';
import { Logo } from '#design/images/Logo.tsx';
import { CardFigure } from '#features/sharing/cards/CardFigure.tsx';
import { NameAndDate } from '#features/sharing/cards/NameAndDate.tsx';
import { commonTexts } from '#l10n/common.ts';
import { formatWholeNumber } from '#l10n/format.ts';
import { progressTexts } from '#l10n/progress.ts';
import type { ProgramEnrollment } from '#models/catalogue/program.ts';
import { goTo } from '#navigation/navigator.ts';
import cards from '#features/sharing/cards/ShareCards.module.css';

const ProgramShareCard = ({ enrollment }: { readonly enrollment: ProgramEnrollment }) => {
  // The total is read directly from the enrollment. For a finished program, the volume chart uses
  // the same value, so the card and the chart agree. A total of 0 leaves out the volume, but the
  // number of workouts, such as "11/12", stays.
  const { assetId, programName, totalVolume, workoutCount, workoutGoalCount } = enrollment;
  return (
    <div className={cards.card}>
      <div className={cards.picture}>
        <AssetImage assetId={assetId} />
      </div>
      <div className={cards.workout}>
        <Logo className={cards.logo} />
        <h2 className={cards.title}>{programName}</h2>
        <div className={cards.row}>
          {totalVolume > 0 && (
            <CardFigure value={formatWholeNumber(totalVolume)} label={commonTexts.volume} />
          )}
          <CardFigure value={`${workoutCount}/${workoutGoalCount}`} label={commonTexts.workouts} />
        </div>
        <NameAndDate at={enrollment.endTimestamp} />
      </div>
    </div>
  );
};

/** Opens the share page with the member's results in a program. */
export function shareProgramSummary(enrollment: ProgramEnrollment): void {
  const { programId, programName } = enrollment;
  // The card keeps the enrollment that was passed in, so later changes in the store do not alter
  // it.
  goTo('mediaShare', {
    extra: {
      title: commonTexts.share,
      cards: [{ content: <ProgramShareCard enrollment={enrollment} /> }],
      layoutName: progressTexts.programSummary,
      sharedProperties: { sharedItem: progressTexts.programSummary },
      screenProperties: { programId, programName },
      fileNameFor: () => 'wexal_program.png',
      shareTitle: progressTexts.programSummary,
    },
  });
}
