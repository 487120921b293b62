/*
 * Composes the summary image: one main figure on top and up to three rows beneath it. Rows for
 * achievements, coach and movement come first, and plain figures fill the places they leave free.
 * The frame and the figure rows come from MonthPage.tsx, and the data arrives complete in a
 * MonthToShare, so nothing is read from the store here.
 */
import { CoachAvatar } from '#design/cards/CoachAvatar.tsx';
import { EarnedBadge } from '#design/figures/AchievementBadge.tsx';
import { AssetImage } from '#design/images/AssetImage.tsx';
import { capitalizeWords } from '#l10n/capitalizeWords.ts';
import { commonTexts } from '#l10n/common.ts';
import { progressTexts } from '#l10n/progress.ts';
import { coachFirstName } from '#models/catalogue/coach.ts';
import { achievementCounts, mostPerformed } from '../monthTexts.ts';
import { FigureRow, MonthPage, PageTime, PageVolume } from './MonthPage.tsx';
import css from './MonthPages.module.css';
import type { MonthToShare } from './monthToShare.ts';

/** Shows a summary of the month. Numbers replace missing highlights. */
export function OverviewPage({ month, figures, achievements, coach, movement }: MonthToShare) {
  const { volume, workouts, activeDays, strengthScore } = figures;
  // Entries without data are false or undefined, and the filter at the end removes them. That
  // matters beyond rendering, since the length decides how many figures follow. The achievements
  // row counts the whole list in words but draws only the first four badges.
  const highlights = [
    achievements.length > 0 && (
      <div key="achievements" className={css.row}>
        <span>
          {achievementCounts(achievements).map((count) => (
            <span key={count} className={css.line}>
              {count}
            </span>
          ))}
        </span>
        <span className={css.stack}>
          {achievements.slice(0, 4).map((one, index) => (
            <span key={index} className={css.stacked}>
              <EarnedBadge entry={one} />
            </span>
          ))}
        </span>
      </div>
    ),
    coach && (
      <div key="coach" className={css.row}>
        <span>
          <span className={css.quiet}>{progressTexts.coachOfTheMonth}</span>
          {commonTexts.coach(coachFirstName(coach))}
        </span>
        <CoachAvatar coach={coach} size={68} />
      </div>
    ),
    movement && (
      <div key="movement" className={css.row}>
        <span>
          <span className={css.quiet}>{mostPerformed}</span>
          {capitalizeWords(movement.name)}
        </span>
        <span className={css.movement}>
          <AssetImage assetId={movement.imageAssetId} />
        </span>
      </div>
    ),
  ].filter(Boolean);
  // The order is the priority: later entries are the first to be cut. Without a strength score the
  // list has two entries, so a month with no highlights gets two rows, not three.
  const others = [
    ...(strengthScore
      ? [<FigureRow key="score" name={commonTexts.strengthScore} of={strengthScore} />]
      : []),
    <FigureRow key="workouts" name={commonTexts.workouts} of={workouts} />,
    <FigureRow key="days" name={progressTexts.activeDaysOnWexal} of={activeDays} />,
  ];
  // The main figure is the volume if it is at least 1, otherwise the time. With only a coach, 3 -
  // 1 = 2 rows are added: strength score and workouts. With all three highlights the slice is
  // empty.
  return (
    <MonthPage month={month}>
      {volume.value >= 1 ? <PageVolume {...figures} /> : <PageTime {...figures} />}
      <div>
        {highlights}
        {others.slice(0, 3 - highlights.length)}
      </div>
    </MonthPage>
  );
}
