/*
 * Renders the line above a workout card: a tappable avatar that opens the public profile, then the
 * person's name in bold and a phrase about what they did. The phrase depends only on the activity,
 * while the name may come from the store instead of the passed user.
 */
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

/** Returns a text such as " completed a workout", or one about the achievements or the program. */
function activityTextOf({
  achievements = [],
  activityType,
  programName,
}: WorkoutActivityCard): string {
  // The first match wins: an activity with 2 achievements and a program name gets the text about 2
  // achievements, not the one about the program. The space in front separates the text from the
  // bold name, which it follows directly.
  if (achievements.length > 0)
    return ` ${commonTexts.numberOfAchievementsEarned(achievements.length)}`;
  if (programName) return commonTexts.completedAProgramWorkout;
  return activityType === 'external'
    ? commonTexts.completedAnActivity
    : commonTexts.completedAWorkout;
}

/** Shows the person who did a workout, above its card. */
export function ActivityUserPanel({ user, activity, breadcrumbs }: ActivityUserPanelProps) {
  // Only the name is taken from the signed-in member. The avatar and the profile page still get
  // the passed user.
  const self = useFromStore(selectSignedInMember);
  // The feed may contain an old name of the member.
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
      <p data-testid="e2e:user-panel-text" className={css.activityText}>
        <strong>{name}</strong>
        {activityTextOf(activity)}
      </p>
    </div>
  );
}
