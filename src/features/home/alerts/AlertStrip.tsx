/*
 * Shows the alerts that homeAlerts picks for the current state and day, in the order that it
 * returns. Each alert name maps to a small component that gets its own data from the store or from
 * the date, so the strip passes nothing but the choice of alerts. The components share the layout
 * of AlertBanner and add the page that a tap opens, if there is one.
 */
import { ScanFace, Wrench } from 'lucide';
import type { ReactElement } from 'react';
import { useToday } from '#design/hooks/useToday.ts';
import { AssetImage } from '#design/images/AssetImage.tsx';
import { Icon } from '#design/images/Icon.tsx';
import { openAchievementDetails } from '#features/achievements/openAchievementDetails.ts';
import { saveSeenFlag } from '#features/profile/saveSeenFlag.ts';
import { reviewYear } from '#features/yearInReview/reviewYear.ts';
import { commonTexts } from '#l10n/common.ts';
import { formatDate } from '#l10n/format.ts';
import { homeTexts } from '#l10n/home.ts';
import { shellTexts } from '#l10n/shell.ts';
import type { UserAchievement } from '#models/progress/achievements.ts';
import { earnedAt } from '#models/progress/achievements.ts';
import { goTo } from '#navigation/navigator.ts';
import { useFromStore } from '#store/appStore.ts';
import { AlertBanner } from './AlertBanner.tsx';
import css from './AlertStrip.module.css';
import { selectSetsWithNewCoachingCuesCount } from './coachingCues.ts';
import type { HomeAlert } from './homeAlerts.ts';
import { homeAlerts, lastDayOfPreviousMonth, selectNewAchievements } from './homeAlerts.ts';

/**
 * There is no onTap, so this banner is for reading only.
 */
const SystemMaintenance = () => (
  <AlertBanner
    picture={
      <span className={css.maintenance}>
        <Icon of={Wrench} size={28} />
      </span>
    }
    title={shellTexts.systemMaintenanceWarningTitle}
    subtitle={<span className={css.warning}>{shellTexts.systemMaintenanceWorkoutWarning}</span>}
  />
);

function SetsWithCoachingCues() {
  const count = useFromStore(selectSetsWithNewCoachingCuesCount);
  // This has to be the same workout that the count is about. The selector also takes the first
  // history, so the page that opens matches the number in the title. Without a workout, the tap
  // goes nowhere.
  const latest = useFromStore((state) => state.workoutHistories?.[0]?.id);
  return (
    <AlertBanner
      picture={<Icon of={ScanFace} size={32} />}
      title={homeTexts.setsWithCoachingCues(count)}
      subtitle={<span className={css.invitation}>{homeTexts.reviewSetsWithCoachingCues}</span>}
      onTap={() =>
        latest !== undefined && goTo('wexalVisionReviewFeedback', { workoutHistoryId: latest })
      }
    />
  );
}

/**
 * The banner flag is the one that homeAlerts checks, so the alert disappears once it is stored.
 * Saving the promo flag along with it records the promo as seen too. The page opens without
 * waiting for the save.
 */
function openReview(): void {
  void saveSeenFlag('hasSeenYearInReviewBanner', 'hasSeenYearInReviewPromo');
  goTo('yearInReview', {});
}

function YearInReview() {
  const year = reviewYear(useToday());
  return (
    <AlertBanner
      picture={<span className={css.year}>{year}</span>}
      title={`${year} ${commonTexts.yearInReview}`}
      onTap={openReview}
    />
  );
}

/**
 * Picks the achievements whose badges are drawn. A single one is kept even without an icon, and
 * the banner then falls back to its other asset. Of several, only those with an icon count, and at
 * most three: five achievements of which four have icons give three badges, while the title still
 * says five.
 */
const badgesOf = (achievements: readonly UserAchievement[]) =>
  achievements.length === 1
    ? achievements
    : achievements.filter((one) => one.iconAssetId !== undefined).slice(0, 3);

function NewAchievement() {
  const achievements = useFromStore(selectNewAchievements);
  // Takes the date of the last achievement in the list. The subtitle is left out if there is no
  // such date.
  const earned = achievements.map(earnedAt).at(-1);
  // A tap opens the details of all new achievements, including those without a badge in the
  // picture.
  return (
    <AlertBanner
      picture={
        <span className={achievements.length === 1 ? css.onlyBadge : css.badges}>
          {badgesOf(achievements).map((one) => (
            <span key={one.achievementId}>
              <AssetImage assetId={one.iconAssetId ?? one.assetId} />
            </span>
          ))}
        </span>
      }
      title={homeTexts.numNewAchievements(achievements.length)}
      subtitle={
        earned !== undefined && <span className={css.detail}>{formatDate(earned, 'MMM d')}</span>
      }
      onTap={() => openAchievementDetails(achievements, { fullScreenDialog: true })}
    />
  );
}

function MonthlyReview() {
  const day = lastDayOfPreviousMonth(useToday());
  // On 2027-03-01 the day is 2027-02-28, which gives the year 2027 and the month 2, counted from
  // 1. In January the year is the previous one as well. The type checker can't see that the split
  // always yields both parts, hence the assertions in onTap.
  const [year, month] = day.split('-').map(Number);
  const title = homeTexts.yourMonthReview(formatDate(day, 'MMMM'));
  return (
    <AlertBanner
      // The tile below has the same name, but opens the current month.
      label={`${commonTexts.monthlyReview}: ${title}`}
      picture={
        <span className={css.month}>
          <b>{formatDate(day, 'MMM')}</b>
          {year}
        </span>
      }
      title={title}
      subtitle={<span className={css.detail}>{homeTexts.seeYourMonthlyStats}</span>}
      onTap={() => goTo('monthlyReview', { year: year!, month: month! })}
    />
  );
}

/**
 * The Record type makes an alert without a banner a compile error, so a new condition in
 * homeAlerts needs an entry here as well. The elements take no props, which is why one instance of
 * each is enough.
 */
const banners: Readonly<Record<HomeAlert, ReactElement>> = {
  systemMaintenance: <SystemMaintenance />,
  setsWithCoachingCues: <SetsWithCoachingCues />,
  yearInReview: <YearInReview />,
  newAchievement: <NewAchievement />,
  monthlyReview: <MonthlyReview />,
};

/** A horizontal list of alerts for the member. */
export function AlertStrip() {
  const today = useToday();
  const alerts = useFromStore((state) => homeAlerts(state, today));
  // With two alerts the key is, for example, "newAchievement,monthlyReview". When the review goes
  // away, it becomes "newAchievement", and React builds a new list element that starts at the left
  // edge.
  return (
    // The key resets the scroll position when the alerts change.
    <ul key={alerts.join()} data-testid="e2e:alert-banner-list-view" className={css.strip}>
      {alerts.map((alert) => (
        <li key={alert}>{banners[alert]}</li>
      ))}
    </ul>
  );
}
