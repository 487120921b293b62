/*
 * Renders a workout history as a tappable row with a picture, a title and a line of facts. The
 * signed-in account decides on the details: a clinic account sees the device instead of the date,
 * and no achievements. Achievements come from the store and are matched to the workout by its ID,
 * while the rest is computed from the history passed in. A tap opens the workout summary unless
 * the caller provides its own handler.
 */
import { Activity } from 'lucide';
import { Tappable } from '#design/buttons/Tappable.tsx';
import { AssetImage } from '#design/images/AssetImage.tsx';
import { Icon } from '#design/images/Icon.tsx';
import { RemoteImage } from '#design/images/RemoteImage.tsx';
import { openWorkoutSummary } from '#features/content/openWorkoutSummary.ts';
import { commonTexts } from '#l10n/common.ts';
import { formatDate } from '#l10n/format.ts';
import { workoutHistoryDisplayTitle } from '#l10n/records/workoutTitles.ts';
import { historyMinutes } from '#models/activity/historyFigures.ts';
import { historyDisplayTime } from '#models/activity/historyTime.ts';
import { computeProgramWorkoutOrdinal, isFreeLift } from '#models/activity/historyValues.ts';
import type { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import { freeLiftAssetId } from '#models/catalogue/specialWorkouts.ts';
import type { EventBreadcrumbs } from '#models/telemetry/events.ts';
import { useFromStore } from '#store/appStore.ts';
import { useMemberId } from '#store/member.ts';
import { selectIsClinicAccount, selectMemberAchievements } from '#store/selectors.ts';
import css from './WorkoutHistoryCard.module.css';

interface WorkoutHistoryCardProps {
  readonly history: WorkoutHistory;
  /**
   * Describes where the card was shown. It is passed on when the card opens the summary itself,
   * and has no effect if `onTap` is given.
   */
  readonly breadcrumbs?: EventBreadcrumbs | undefined;
  /** Defaults to opening the summary of the workout. */
  readonly onTap?: () => void;
}

/**
 * Shows up to four achievements earned in this workout. With six matches, the first four in store
 * order appear. The badge prefers the icon asset and falls back to the main asset.
 */
function Achievements({ history }: Pick<WorkoutHistoryCardProps, 'history'>) {
  // Undefined achievements are treated as an empty list, so the card renders without badges until
  // they are known.
  const known = useFromStore(selectMemberAchievements) ?? [];
  const earned = known.filter((one) => one.workoutActivityId === history.id);
  return (
    <span className={css.achievements}>
      {earned.slice(0, 4).map(({ achievementId, iconAssetId, assetId }) => (
        <i key={achievementId} className={css.achievement}>
          <AssetImage assetId={iconAssetId ?? assetId} />
        </i>
      ))}
    </span>
  );
}

/**
 * Shows the image of the workout. All free lifts share one image. For workouts from other apps, the
 * history contains an image URL.
 */
function Thumbnail({ history }: Pick<WorkoutHistoryCardProps, 'history'>) {
  // External workouts are handled first, because their picture is a URL and not an asset ID. The
  // icon serves as the placeholder of the remote image.
  if (history.activityType === 'external')
    return <RemoteImage url={history.imageUrl} placeholder={<Icon of={Activity} />} />;
  return <AssetImage assetId={isFreeLift(history) ? freeLiftAssetId : history.assetId} />;
}

/** A row for one of the member's own workouts. */
export function WorkoutHistoryCard({ history, breadcrumbs = {}, onTap }: WorkoutHistoryCardProps) {
  const userId = useMemberId();
  const isClinic = useFromStore(selectIsClinicAccount);
  const done = historyDisplayTime(history);
  // Undefined for workouts without a position in a program. The facts line then consists of the
  // time and the minutes alone, without the separator.
  const ordinal = computeProgramWorkoutOrdinal(history);
  const minutes = historyMinutes(history);
  const time = `${formatDate(done, 'p')} (${minutes} ${commonTexts.min})`;
  // The summary gets the whole history, plus its ID under the name `workoutHistoryId` and the
  // member's ID. These come after the spread, so they win over fields of the same name in the
  // history.
  const openSummary = () =>
    openWorkoutSummary({ ...history, workoutHistoryId: history.id, userId }, breadcrumbs);
  // For clinics, the device ID takes the place of the date, which the day headings of
  // `ClinicActivityScreen` already show.
  return (
    <Tappable feedback="ripple" className={css.card} onTap={onTap ?? openSummary}>
      <span className={css.picture}>
        <Thumbnail history={history} />
        {!isClinic && <Achievements history={history} />}
      </span>
      <span className={css.text}>
        <span className={css.date}>
          {isClinic ? history.deviceId : formatDate(done, 'EEE, MMM d')}
        </span>
        <span className={css.title}>{workoutHistoryDisplayTitle(history)}</span>
        <span className={css.facts}>
          {ordinal === undefined ? time : `${time} | ${commonTexts.workoutNum(ordinal)}`}
        </span>
      </span>
    </Tappable>
  );
}
