import { Tappable } from '#design/buttons/Tappable.tsx';
import { MemberAvatar } from '#design/cards/MemberAvatar.tsx';
import { commonTexts } from '#l10n/common.ts';
import { listedName } from '#l10n/memberFacts.ts';
import type { WorkoutActivityCard } from '#models/activity/workoutHistory.ts';
import type { User } from '#models/social/member.ts';
import type { EventBreadcrumbs } from '#models/telemetry/events.ts';
import { goTo } from '#navigation/navigator.ts';
import { useFromStore } from '#store/appStore.ts';
import { selectSignedInMember } from '#store/member.ts';
import css from './ActivityWorkoutCard.module.css';

interface ActivityUserPanelProps {
  readonly user: User;
  readonly activity: WorkoutActivityCard;
  readonly breadcrumbs?: EventBreadcrumbs | undefined;
}

/** " completed a workout", or what was more. */
function deedOf({ achievements = [], activityType, programName }: WorkoutActivityCard): string {
  if (achievements.length > 0)
    return ` ${commonTexts.numberOfAchievementsEarned(achievements.length)}`;
  if (programName) return commonTexts.completedAProgramWorkout;
  return activityType === 'external'
    ? commonTexts.completedAnActivity
    : commonTexts.completedAWorkout;
}

/** Above the card of a workout: who did it. */
export function ActivityUserPanel({ user, activity, breadcrumbs }: ActivityUserPanelProps) {
  const self = useFromStore(selectSignedInMember);
  // The feed may still call the member by an earlier name.
  const name = listedName(self?.id === user.userId ? self : user);
  return (
    <div className={css.panel}>
      <Tappable
        label={`${commonTexts.profile}: ${name}`}
        cta={{ buttonText: 'Avatar' }}
        className={css.face}
        onTap={() =>
          goTo('publicProfile', { userId: user.userId, extra: { breadcrumbs, member: user } })
        }
      >
        <MemberAvatar member={user} size={40} />
      </Tappable>
      <p data-testid="e2e:user-panel-text" className={css.deed}>
        <strong>{name}</strong>
        {deedOf(activity)}
      </p>
    </div>
  );
}
