/*
 * Turns one activity from the workout history into a card with a picture, date, coach, title,
 * facts, figures and, if wanted, achievements. The card itself reads the coaches from the store,
 * and the achievements part reads the member's achievements there when the activity doesn't carry
 * its own. A tag created once per card links its picture to the summary that opens on a tap, so
 * the same tag must go to both.
 */
import { useId } from 'react';
import { Tappable } from '#design/buttons/Tappable.tsx';
import { TagChip } from '#design/figures/TagChip.tsx';
import { AssetImage } from '#design/images/AssetImage.tsx';
import { HeroTransition } from '#design/motion/HeroTransition.tsx';
import { FittedText } from '#design/text/FittedText.tsx';
import { commonTexts } from '#l10n/common.ts';
import { formatDate } from '#l10n/format.ts';
import { activityCardDisplayTitle } from '#l10n/records/workoutTitles.ts';
import { workoutFactsLine } from '#l10n/workoutFacts.ts';
import { isFreeLift } from '#models/activity/historyValues.ts';
import type { WorkoutActivityCard } from '#models/activity/workoutHistory.ts';
import { freeLiftAssetId } from '#models/catalogue/specialWorkouts.ts';
import { isCustomWorkout } from '#models/catalogue/workoutValues.ts';
import type { EventBreadcrumbs } from '#models/telemetry/events.ts';
import { useFromStore } from '#store/appStore.ts';
import { selectIsClinicAccount } from '#store/selectors.ts';
import { activityFigures } from './activityFigures.ts';
import css from './ActivityWorkoutCard.module.css';
import { coachLine } from './coachLine.ts';
import { openWorkoutSummary } from './openWorkoutSummary.ts';

interface ActivityWorkoutCardProps {
  readonly activity: WorkoutActivityCard;
  /** The id of the person who did the workout. */
  readonly userId: string;
  readonly breadcrumbs: EventBreadcrumbs;
  /** False if the achievements are on pages of their own. Defaults to true. */
  readonly showsAchievements?: boolean;
}

interface PictureProps extends Pick<ActivityWorkoutCardProps, 'activity'> {
  readonly heroTag: string;
}

function Picture({ activity, heroTag }: PictureProps) {
  // External activities leave here, before the hero transition, so their picture is a plain styled
  // box that has no asset and doesn't use the tag.
  if (activity.activityType === 'external')
    return <span className={`${css.picture} ${css.external}`} />;
  // A free lift shows one fixed asset instead of the asset of the activity. It also gets the same
  // styling as a custom workout.
  const isLift = isFreeLift(activity);
  const isOwn = isCustomWorkout(activity.workoutType) || isLift;
  return (
    <HeroTransition tag={heroTag} className={`${css.picture} ${isOwn ? css.own : ''}`}>
      <AssetImage assetId={isLift ? freeLiftAssetId : activity.assetId} />
    </HeroTransition>
  );
}

function Achievements({ activity, userId }: Pick<ActivityWorkoutCardProps, 'activity' | 'userId'>) {
  const isClinic = useFromStore(selectIsClinicAccount);
  const known = useFromStore((state) => state.userAchievements?.get(userId)) ?? [];
  // A list on the activity wins even if it is empty, because only a missing list falls back to the
  // store. The store holds all known achievements of the person, so they are narrowed down to
  // those earned in this activity.
  const earned =
    activity.achievements ?? known.filter((one) => one.workoutActivityId === activity.id);
  if (isClinic || earned.length === 0) return null;
  // The icons stop at five, but the text counts all of them: 7 achievements give five icons and a
  // text for 7.
  return (
    <span
      data-testid={`e2e:workout-card-achievement-workout-history-id-${activity.id}`}
      className={css.achievements}
    >
      {earned.slice(0, 5).map(({ achievementId, iconAssetId, assetId }) => (
        <i key={achievementId} className={css.achievement}>
          <AssetImage assetId={iconAssetId ?? assetId} />
        </i>
      ))}
      {commonTexts.numAchievements(earned.length)}
    </span>
  );
}

/** Shows a completed workout with its results. */
export function ActivityWorkoutCard({
  activity,
  userId,
  breadcrumbs,
  showsAchievements = true,
}: ActivityWorkoutCardProps) {
  const coaches = useFromStore((state) => state.coaches);
  const { id, workoutId, programName, workoutTitle, beginTime } = activity;
  const { targetArea, level, workoutNumber } = activity;
  // The title is compared with the program name below. If they are equal, the workout's own title
  // gets an extra line, as it would otherwise not be visible on the card.
  const title = activityCardDisplayTitle(activity) ?? '';
  const coach = coachLine(activity.coachName, coaches?.values());
  // The tag belongs to this card instance rather than to the workout, so two cards for the same
  // workout on one page don't share a tag.
  const heroTag = useId();
  // The assertions on both ids hold because the card gets this handler only if neither is
  // undefined. Without one of them, the card is shown but can't be tapped.
  const open = () =>
    openWorkoutSummary(
      { ...activity, workoutHistoryId: id!, workoutId: workoutId!, userId, heroTag },
      breadcrumbs,
    );
  return (
    <Tappable
      feedback="scale"
      className={css.card}
      onTap={id === undefined || workoutId === undefined ? undefined : open}
    >
      <Picture activity={activity} heroTag={heroTag} />
      {beginTime !== undefined && (
        <time className={css.date}>{formatDate(beginTime, 'E, MMM d')}</time>
      )}
      <span className={css.info}>
        {coach && <TagChip text={coach} className={css.coach} />}
        <span className={css.title}>
          <FittedText lines={4} smallest={12}>
            {title}
          </FittedText>
        </span>
        {programName && title === programName && <span className={css.facts}>{workoutTitle}</span>}
        <span className={css.facts}>{workoutFactsLine({ targetArea, level, workoutNumber })}</span>
        <span className={css.figures}>
          {activityFigures(activity).map(({ label, value }) => (
            <span key={label} className={css.figure}>
              <span className={css.value}>{value}</span>
              <span className={css.label}>{label}</span>
            </span>
          ))}
        </span>
        {showsAchievements && <Achievements activity={activity} userId={userId} />}
      </span>
    </Tappable>
  );
}
