import type { IconNode } from 'lucide';
import { Cake, Flame, Medal, Trophy, Weight } from 'lucide';
import { CircleIconBadge } from '#design/figures/CircleIconBadge.tsx';
import { MemberRow } from '#features/social/members/MemberRow.tsx';
import { ReactionIcon } from '#features/social/reactions/ReactionIcon.tsx';
import { selectIsProfilePublic } from '#features/social/selectors.ts';
import { memberFactsLine } from '#l10n/memberFacts.ts';
import { ageInYears } from '#models/kernel/calendarDay.ts';
import type { WorkoutMember } from '#models/schedule/live.ts';
import type { ActivityType, UserActivity } from '#models/social/feed.ts';
import { ReactionType } from '#models/social/feed.ts';
import { User } from '#models/social/member.ts';
import { useFromStore } from '#store/appStore.ts';

/** Converts a member of a live class to the props of an avatar. */
export const faceOf = ({ userId, nickname, avatarUrl }: WorkoutMember) => ({
  userId,
  username: nickname,
  avatarUrl,
});

const icons: Readonly<Partial<Record<ActivityType, IconNode>>> = {
  pr: Trophy,
  groupPR: Trophy,
  streakMilestone: Flame,
  highValueMilestone: Weight,
  volumeMilestone: Weight,
  workoutMilestone: Medal,
  birthday: Cake,
};

/** An icon for the latest activity of a member. Some activities have none. */
function ActivityBadge({ activity: { type, description } }: { readonly activity: UserActivity }) {
  const reaction = ReactionType.values.find((one) => one === type);
  if (reaction) return <ReactionIcon type={reaction} />;
  const icon = icons[type];
  return (
    icon && (
      <CircleIconBadge
        icon={icon}
        color="var(--pageBackgroundColor)"
        background="var(--foregroundColor)"
        size={21}
        label={description}
      />
    )
  );
}

/**
 * A member of the live class. If the signed-in member has a private profile, they can't open the
 * profiles of others.
 */
export function WorkoutMemberRow({ member }: { readonly member: WorkoutMember }) {
  const isSocial = useFromStore(selectIsProfilePublic);
  const { userId, nickname, isFollowing = false, gender, dateOfBirth, location, activity } = member;
  return (
    <MemberRow
      user={User.make({ userId, username: nickname, following: isFollowing })}
      context="stayConnected"
      face={faceOf(member)}
      facts={[memberFactsLine(gender, ageInYears(dateOfBirth)), location]}
      badge={activity && <ActivityBadge activity={activity} />}
      isNameOnly={!isSocial}
    />
  );
}
