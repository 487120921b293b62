import type { Ref } from 'react';
import {
  memo,
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useLayoutEffect,
  useRef,
} from 'react';
import { LeaderboardMemberRow } from '#design/cards/LeaderboardMemberRow.tsx';
import { useTask } from '#design/hooks/useTask.ts';
import { useIsNearViewport } from '#design/images/useNearViewport.ts';
import { scrollBehavior } from '#design/motion/reducedMotion.ts';
import type { LeaderboardMember } from '#models/social/leaderboard.ts';
import { useFromStore } from '#store/appStore.ts';
import { mergeAppendingNew } from '#store/changes/lists.ts';
import { useMemberId } from '#store/member.ts';
import { showMoreRanks, shownRanks } from './leaderboardRanks.ts';
import css from './Ranks.module.css';

/** Both functions scroll to a position. They return false if its ranks aren't loaded. */
export interface RankList {
  readonly showTop: () => boolean;
  readonly showMe: () => boolean;
}

interface RanksProps {
  readonly leaderboardId: string;
  readonly ref: Ref<RankList>;
}

const breadcrumbs = { fromWhereTab: 'Home', fromWherePage: 'Home' };

interface RankProps {
  readonly member: LeaderboardMember;
  /** Renders the row immediately, without waiting until it is near the viewport. */
  readonly isAmongFirst: boolean;
}

const FIRST = 10;

// Fifty rows load at a time. Each one renders only near the viewport, and not again when others are
// added.
const Rank = memo(({ member, isAmongFirst }: RankProps) => {
  const element = useRef<HTMLLIElement>(null);
  const isRendered = useIsNearViewport(element, isAmongFirst);
  return (
    <li ref={element} data-member={member.userId} className={css.rank}>
      {isRendered && <LeaderboardMemberRow member={member} breadcrumbs={breadcrumbs} />}
    </li>
  );
});

/** Distance from the end of the list at which more ranks load, in heights of the viewport. */
const AHEAD = 1.5;

/** Shows a part of a leaderboard. More ranks load in both directions as the member scrolls. */
export function Ranks({ leaderboardId: id, ref }: RanksProps) {
  const list = useRef<HTMLUListElement>(null);
  const memberId = useMemberId();
  const top = useFromStore((state) => state.topLeaderboardMembers?.get(id)) ?? [];
  const bottom = useFromStore((state) => state.bottomLeaderboardMembers?.get(id)) ?? [];
  const shown = shownRanks.use(({ byId }) => byId.get(id));
  // A person can be in both lists if their rank has changed between the requests.
  const members = mergeAppendingNew(bottom, top, ({ userId }) => userId);

  const [above, growUp] = useTask((context) => showMoreRanks(context, id, 'above'));
  const [below, growDown] = useTask((context) => showMoreRanks(context, id, 'below'));
  const grow = () => {
    const { scrollTop, scrollHeight, clientHeight } = list.current!;
    const reach = AHEAD * clientHeight;
    if (scrollTop < reach) void growUp();
    if (scrollHeight - clientHeight - scrollTop < reach) void growDown();
  };
  const growOn = useEffectEvent(grow);
  // Check after a failure, too, because a list at its end doesn't fire scroll events.
  useEffect(() => growOn(), [shown, above.busy, below.busy]);

  const find = (userId: string | undefined) =>
    list.current!.querySelector<HTMLElement>(`[data-member="${CSS.escape(userId ?? '')}"]`);
  const showMe = (behavior: ScrollBehavior) => {
    const row = find(memberId);
    row?.scrollIntoView({ block: 'center', behavior });
    return row !== null;
  };
  useImperativeHandle(ref, () => ({
    showTop: () => {
      if (shown?.start !== 1) return false;
      list.current!.scrollTo({ top: 0, behavior: scrollBehavior() });
      return true;
    },
    showMe: () => showMe(scrollBehavior()),
  }));
  const begin = useEffectEvent(() => void showMe('instant'));
  useLayoutEffect(() => begin(), []);

  // When rows are added at the top, adjust the scroll position, so that the visible rows don't
  // move. Another part of the leaderboard starts at its top.
  const first = useRef<{ readonly userId: string | undefined; readonly at: number }>(undefined);
  const firstId = members[0]?.userId;
  const follow = useEffectEvent(() => {
    const before = first.current && find(first.current.userId);
    if (before) list.current!.scrollTop += before.offsetTop - first.current!.at;
    else if (first.current) list.current!.scrollTop = 0;
    first.current = { userId: firstId, at: find(firstId)?.offsetTop ?? 0 };
  });
  useLayoutEffect(() => follow(), [firstId]);

  return (
    <ul
      ref={list}
      className={css.ranks}
      data-testid="e2e:leaderboard-screen-leaderboard-view"
      onScroll={grow}
    >
      {members.map((member, index) => (
        <Rank key={member.userId} member={member} isAmongFirst={index < FIRST} />
      ))}
    </ul>
  );
}
