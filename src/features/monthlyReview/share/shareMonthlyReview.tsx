/*
 * Builds the images of a month and opens the share screen with them. The exported function takes
 * one snapshot of the store through monthToShare, pagesOf turns it into a list of page elements,
 * and the navigator receives these as cards. The small page components here only arrange blocks
 * from MonthPage.tsx around a calendar, badges or a chart. Overview and calendar are always among
 * the pages; the others depend on the data.
 */
import { MonthGrid } from '#design/calendar/MonthGrid.tsx';
import { EarnedBadge } from '#design/figures/AchievementBadge.tsx';
import { STILL } from '#features/yearInReview/story/Still.tsx';
import { YearStrengthChart } from '#features/yearInReview/story/YearStrengthChart.tsx';
import { commonTexts } from '#l10n/common.ts';
import { detailsTexts } from '#l10n/details.ts';
import { formatWholeNumber } from '#l10n/format.ts';
import { progressTexts } from '#l10n/progress.ts';
import { coachFirstName } from '#models/catalogue/coach.ts';
import { goTo } from '#navigation/navigator.ts';
import { selectFromStore } from '#store/appStore.ts';
import type { Compared, MonthFigures } from '../monthFigures.ts';
import { achievementCounts, mostPerformed } from '../monthTexts.ts';
import { badgeRows } from './badgeRows.ts';
import { MonthPage, PageFigure, PageTime, PageVolume } from './MonthPage.tsx';
import css from './MonthPages.module.css';
import type { MonthToShare } from './monthToShare.ts';
import { monthToShare } from './monthToShare.ts';
import { OverviewPage } from './OverviewPage.tsx';

/**
 * Names the subject of a picture page, with the quieter line saying why it is shown.
 */
const Caption = ({ name, title }: { readonly name: string; readonly title: string }) => (
  <p className={css.caption}>
    {name}
    <span className={css.quiet}>{title}</span>
  </p>
);

/**
 * Days in the trained list are drawn solid and those trained elsewhere gray. The large figure
 * counts active days, and the line below it counts workouts, which can differ when one day has
 * several.
 */
const CalendarPage = ({ month, figures, achievements }: MonthToShare) => (
  <MonthPage month={month} isCentered>
    <MonthGrid
      lastDay={month}
      solidDays={figures.trained}
      grayDays={figures.trainedElsewhere}
      achievements={achievements}
    />
    <PageFigure
      value={formatWholeNumber(figures.activeDays.value)}
      gain={figures.activeDays.gain}
      name={progressTexts.activeDaysOnWexal}
    />
    <p className={css.quiet}>
      {figures.workouts.value} {detailsTexts.workoutsOnWexal(figures.workouts.value)}
    </p>
  </MonthPage>
);

/**
 * The number and the text below it cover all achievements, although badgeRows shows eight at most.
 * The replacement drops the first word of the counted caption, because the number already stands
 * above it: "3 achievements" would leave "achievements". Fewer than three badges fit in a single
 * row and get their own style.
 */
const AchievementsPage = ({ month, achievements }: MonthToShare) => (
  <MonthPage month={month} isCentered>
    <div className={`${css.badges} ${achievements.length < 3 ? css.few : ''}`}>
      {badgeRows(achievements).map((row, index) => (
        <ul key={index} className={css.badgeRow}>
          {row.map((one, position) => (
            <li key={position}>
              <span className={css.badge}>
                <EarnedBadge entry={one} />
              </span>
              {one.name}
            </li>
          ))}
        </ul>
      ))}
    </div>
    <PageFigure
      value={formatWholeNumber(achievements.length)}
      gain={0}
      name={commonTexts.numAchievements(achievements.length).replace(/^\S+ /, '')}
    />
    <p className={css.quiet}>{achievementCounts(achievements).join(' • ')}</p>
  </MonthPage>
);

/**
 * The score is a separate prop because it is optional in the month's figures; the caller passes it
 * only after checking that it exists.
 */
interface StrengthPageProps extends Pick<MonthToShare, 'month' | 'scores'> {
  readonly score: Compared;
}

/**
 * The chart covers the year that ends with this month, whereas the figure below it is the month's
 * own score and gain.
 */
const StrengthPage = ({ month, scores, score }: StrengthPageProps) => (
  <MonthPage month={month}>
    <div className={css.year}>
      <YearStrengthChart scores={scores} />
    </div>
    <PageFigure
      value={formatWholeNumber(score.value)}
      gain={score.gain}
      name={commonTexts.strengthScore}
    />
  </MonthPage>
);

/** Returns the images to share, without those that have no data. */
function pagesOf(shared: MonthToShare) {
  const { month, figures, movement, coach, achievements } = shared;
  // The array order is the order of the cards. A condition that fails leaves false or undefined,
  // which the filter removes, so no blank card reaches the share screen. The movement page shows
  // the time, so it needs no volume; the coach page shows the volume and is left out when that is
  // zero, even if there is a coach.
  return [
    <OverviewPage key="overview" {...shared} />,
    <CalendarPage key="calendar" {...shared} />,
    movement && (
      <MonthPage key="movement" month={month} picture={movement.imageAssetId}>
        <PageTime {...figures} />
        <Caption name={movement.name} title={mostPerformed} />
      </MonthPage>
    ),
    figures.volume.value > 0 && coach && (
      <MonthPage key="coach" month={month} picture={coach.assetId}>
        <PageVolume {...figures} />
        <Caption name={coachFirstName(coach)} title={progressTexts.coachOfTheMonth} />
      </MonthPage>
    ),
    achievements.length > 0 && <AchievementsPage key="achievements" {...shared} />,
    figures.strengthScore && (
      <StrengthPage key="strengthScore" {...shared} score={figures.strengthScore} />
    ),
  ].filter(Boolean);
}

/** Opens the share page with images of the month. */
export function shareMonthlyReview(month: string, figures: MonthFigures): void {
  // Reads the store once, outside React, so the images do not follow later changes of the state.
  const shared = selectFromStore((state) => monthToShare(state, month, figures));
  goTo('mediaShare', {
    extra: {
      title: commonTexts.share,
      cards: pagesOf(shared).map((content) => ({ content })),
      layoutName: 'Monthly Review',
      sharedProperties: { sharedItem: commonTexts.monthlyReview },
      // The name ignores which card is shared, so each image gets the same one.
      fileNameFor: () => 'monthly_review.png',
      shareTitle: commonTexts.monthlyReview,
      storySize: STILL,
    },
  });
}
