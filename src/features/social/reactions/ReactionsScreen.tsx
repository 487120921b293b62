/*
 * Shows who reacted to an activity, with one tab for all reactions and one for each type that
 * occurs. The metric is loaded first, because its counts decide which tabs exist, in which order,
 * and how many entries each list should have. Each tab then reads its reactions from the store and
 * requests pages only if the store can't already answer. Tabs for single types mount on first
 * opening, by which time the list of all reactions may have loaded and can serve them.
 */
import type { ReactNode } from 'react';
import { useState } from 'react';
import { emptyPagination } from '#api/request/pagination.ts';
import { TabsView } from '#design/choices/TabsView.tsx';
import { useLoad } from '#design/hooks/useLoad.ts';
import { usePagination } from '#design/hooks/usePagination.ts';
import { AsyncContent } from '#design/screen/AsyncContent.tsx';
import { PagedList } from '#design/screen/PagedList.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { NotFoundMessage } from '#features/content/NotFoundMessage.tsx';
import { commonTexts } from '#l10n/common.ts';
import { formatWholeNumber } from '#l10n/format.ts';
import { socialTexts } from '#l10n/social.ts';
import type { Reaction, ReactionType } from '#models/social/feed.ts';
import { User } from '#models/social/member.ts';
import { usePageOnTop } from '#navigation/pageContext.ts';
import type { PageProps } from '#navigation/routes.ts';
import { useFromStore } from '#store/appStore.ts';
import { selectSignedInMember, useMemberId } from '#store/member.ts';
import { MemberRow } from '../members/MemberRow.tsx';
import { selectIsProfilePublic } from '../selectors.ts';
import { ReactionIcon } from './ReactionIcon.tsx';
import { countOf, reactionKindsByCount, totalReactions } from './reactionMetrics.ts';
import { loadReactionMetrics, reactionPages, selectReactions } from './reactionRequests.ts';
import css from './ReactionsScreen.module.css';

/**
 * A reaction without a profile tile is taken to be the member's own and gets the username from the
 * store. The canFollow prop calls a hook inside the JSX, so no early return may be added before
 * it.
 */
function ReactorRow({ reaction }: { readonly reaction: Reaction }) {
  const { userId, profileTile, reactionType } = reaction;
  const me = useFromStore(selectSignedInMember);
  // The server doesn't return the member's own data.
  const user = profileTile ?? User.make({ userId, username: me?.username ?? '', following: false });
  return (
    <MemberRow
      user={user}
      context="reactions"
      badge={<ReactionIcon type={reactionType} />}
      canFollow={useFromStore(selectIsProfilePublic)}
    />
  );
}

interface ReactionsProps {
  readonly activityId: string;
  readonly count: number;
  /** Defaults to all types. */
  readonly type?: ReactionType | undefined;
}

function Reactions({ activityId, count, type }: ReactionsProps) {
  const userId = useMemberId();
  const reactions = useFromStore(selectReactions(activityId, type));
  // True if the list of all reactions already holds every one of this type, for example 1 loaded
  // "fire" reaction with a count of 1. State keeps the answer from the first render, because the
  // lengths can also match later, once the type's own pages have loaded.
  const [isWhole] = useState(type !== undefined && reactions?.length === count);
  const pages = usePagination(
    (isKnown, ...of) => (isKnown ? emptyPagination : reactionPages(...of)),
    isWhole || count === 0,
    userId,
    activityId,
    type,
  );
  // Reactions that are counted but not listed, known only after the last page: with a count of 12
  // and 10 loaded, the line says 2 more. A negative difference shows nothing.
  const others = pages.busy || pages.next ? 0 : count - (reactions?.length ?? 0);
  // With a count of 0 the list is forced to be empty, since the store may still hold reactions
  // from an earlier visit.
  return (
    <>
      <PagedList pages={pages} items={count > 0 ? reactions : []} empty={<NotFoundMessage />}>
        {(reaction) => <ReactorRow key={reaction.userId} reaction={reaction} />}
      </PagedList>
      {others > 0 && <p className={css.others}>{commonTexts.plusXMore(others)}</p>}
    </>
  );
}

/**
 * Renders its content when the tab is opened for the first time, so that hidden tabs don't load.
 */
function OnceOpened({ children }: { readonly children: ReactNode }) {
  const isOpen = usePageOnTop();
  const [wasOpened, open] = useState(isOpen);
  // Setting state while rendering makes React render again at once, and the check on wasOpened
  // prevents a loop. Nothing sets it back, so the content stays mounted after the member switches
  // tabs.
  if (isOpen && !wasOpened) open(true);
  return wasOpened && children;
}

/** Lists the reactions to a workout and their authors. */
export function ReactionsScreen({ workoutHistoryId: activityId }: PageProps<'reactions'>) {
  const load = useLoad(loadReactionMetrics, useMemberId(), activityId);
  const metric = useFromStore((state) => state.reactionMetrics?.get(activityId));
  return (
    <PageScaffold title={socialTexts.reactions}>
      <AsyncContent load={load} value={metric}>
        {(known) => {
          const total = totalReactions(known);
          return (
            <TabsView
              keepPagesAlive
              tabs={[
                {
                  name: `${commonTexts.all} ${formatWholeNumber(total)}`,
                  page: <Reactions activityId={activityId} count={total} />,
                },
                ...reactionKindsByCount(known).map((type) => {
                  // The order of the tabs follows the counts and can change with a new metric. The
                  // key below stops React from handing the opened state of one type to another.
                  const count = countOf(known, type);
                  return {
                    name: formatWholeNumber(count),
                    icon: (
                      <span className={css.kind}>
                        <ReactionIcon type={type} size={24} />
                      </span>
                    ),
                    page: (
                      <OnceOpened key={type}>
                        <Reactions activityId={activityId} count={count} type={type} />
                      </OnceOpened>
                    ),
                  };
                }),
              ]}
            />
          );
        }}
      </AsyncContent>
    </PageScaffold>
  );
}
