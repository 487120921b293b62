/*
 * Shows which friends take part in a workout, live class or program, as a stack of avatars that
 * opens the full statistics. The workout variant gets its statistics through a hook and disappears
 * when there are no friends to show. The program variant is given them by its parent and stays in
 * place, because it also shows the total number of members.
 */
import { Tappable } from '#design/buttons/Tappable.tsx';
import { AvatarStack } from '#design/cards/AvatarStack.tsx';
import { detailsTexts } from '#l10n/details.ts';
import { formatWholeNumber } from '#l10n/format.ts';
import { socialTexts } from '#l10n/social.ts';
import type { CommunityStats } from '#models/social/communityStats.ts';
import { goTo } from '#navigation/navigator.ts';
import type { FriendsOf } from '../DetailsView.ts';
import css from './Community.module.css';
import { useWorkoutCommunity } from './communityStats.ts';

/**
 * Limits the avatars in the wide workout layout and in the program layout. The narrow layout
 * beside a date has its own smaller limit.
 */
const MAX_FACES = 10;

interface WorkoutFriendsProps extends FriendsOf {
  /** True if the friends are shown next to the date, with room for only a few avatars. */
  readonly isBesideDate?: boolean;
}

/** The friends who have completed a workout, or signed up for a live class. */
export function WorkoutFriends({ workoutId, live, isBesideDate = false }: WorkoutFriendsProps) {
  const stats = useWorkoutCommunity(workoutId, live);
  // If the statistics have no total, the number of listed friends serves as the total.
  const { topFollowings = [], followingCount = topFollowings.length } = stats ?? {};
  // Also covers the time before the statistics arrive, when the list defaults to empty.
  if (topFollowings.length === 0) return null;
  const textOf = live ? detailsTexts.nFriendsJoined : socialTexts.nFriendsCompleted;
  // For a workout without a live class, both live ids are undefined.
  const open = () =>
    goTo('communityStatsWorkoutDetails', {
      workoutId,
      liveWorkoutId: live?.id,
      liveSessionId: live?.liveSessionId,
    });
  // Up to 3 friends all fit as avatars. From 4 on the limit drops to 2, while the stack still gets
  // the full count.
  if (isBesideDate)
    return (
      <Tappable label={textOf(followingCount)} onTap={open} className={css.faces}>
        <AvatarStack
          members={topFollowings}
          count={followingCount}
          max={followingCount > 3 ? 2 : 3}
          size={28}
        />
      </Tappable>
    );
  // The stack is given only the number of faces shown, because the text beside it tells the rest.
  // With 12 friends and 10 or more listed, 10 faces appear and the text counts 2 others after a
  // plus sign. With 3 friends, all listed, the text counts 3.
  const shown = topFollowings.slice(0, MAX_FACES);
  const others = followingCount - shown.length;
  return (
    <Tappable onTap={open} className={css.friends}>
      <AvatarStack members={shown} count={shown.length} max={MAX_FACES} size={28} />
      {others > 0 ? `+${textOf(others)}` : textOf(shown.length)}
    </Tappable>
  );
}

export interface ProgramCommunityProps {
  readonly programId: string;
  /** Undefined while they are unknown. */
  readonly stats: CommunityStats | undefined;
}

/** The number of members in a program, and the friends who have joined it. */
export function ProgramCommunity({ programId, stats }: ProgramCommunityProps) {
  // Here a missing count means 0, not the length of the list, so friends without a count aren't
  // shown.
  const { globalCount, followingCount = 0, topFollowings = [] } = stats ?? {};
  return (
    <div data-testid="e2e:program-community-stats-container" className={css.community}>
      <p>
        <span className={css.count}>{formatWholeNumber(globalCount)}</span>
        <span className={css.caption}>{detailsTexts.currentlyJoined}</span>
      </p>
      {followingCount > 0 && (
        <Tappable
          label={detailsTexts.nFriendsJoined(followingCount)}
          onTap={() => goTo('communityStatsProgramDetails', { programId })}
        >
          <AvatarStack members={topFollowings} count={followingCount} max={MAX_FACES} size={28} />
        </Tappable>
      )}
    </div>
  );
}
