/*
 * Delays the request for friends' statistics until their place on the page comes near the
 * viewport. The outer component always renders an empty span to watch, and mounts the inner one
 * only when it is near. Mounting starts the load, and the faces are then read from the store by
 * content id.
 */
import { useRef } from 'react';
import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { AvatarStack } from '#design/cards/AvatarStack.tsx';
import { useLoad } from '#design/hooks/useLoad.ts';
import { useNearViewport } from '#design/images/useNearViewport.ts';
import { detailsTexts } from '#l10n/details.ts';
import { socialTexts } from '#l10n/social.ts';
import { useFromStore } from '#store/appStore.ts';
import { useMemberId } from '#store/member.ts';

interface CommunityAvatarsProps {
  /** The id of a workout or a program. */
  readonly contentId: string;
  readonly isProgram: boolean;
}

/**
 * Both endpoints take the same parameters, but each names the content id differently.
 */
const loadCommunityStats = (userId: string, contentId: string, isProgram: boolean) =>
  isProgram
    ? apiRequest(endpoints.programDetailsCommunityStats, {
        params: { userId },
        query: { programId: contentId, showAllFollowings: true },
        cache: true,
      })
    : apiRequest(endpoints.workoutDetailsCommunityStats, {
        params: { userId },
        query: { workoutId: contentId, showAllFollowings: true },
        cache: true,
      });

function Faces({ contentId, isProgram }: CommunityAvatarsProps) {
  useLoad(loadCommunityStats, useMemberId(), contentId, isProgram);
  const stats = useFromStore((state) =>
    (isProgram ? state.programsCommunityStats : state.workoutsCommunityStats)?.get(contentId),
  );
  // Until statistics are there, the stack gets a count of 0 and no members.
  const { followingCount = 0, topFollowings = [] } = stats ?? {};
  const textOf = isProgram ? detailsTexts.nFriendsJoined : socialTexts.nFriendsCompleted;
  return (
    <AvatarStack members={topFollowings} count={followingCount} label={textOf(followingCount)} />
  );
}

/**
 * Shows the friends who have completed a workout or joined a program. Loads them when the element
 * is near the viewport.
 */
export function CommunityAvatars(props: CommunityAvatarsProps) {
  const element = useRef<HTMLSpanElement>(null);
  // Only an object from the hook counts as near. With other results the inner component stays
  // unmounted, so nothing is requested.
  const isNear = typeof useNearViewport(element) === 'object';
  return <span ref={element}>{isNear && <Faces {...props} />}</span>;
}
