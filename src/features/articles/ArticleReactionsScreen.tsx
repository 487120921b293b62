/*
 * Lists the people who like an article, with the member and the people they follow on top. The
 * route's article id is turned into the key under which the store holds the reactions; loading
 * fills that entry and the list is derived from it. The total can exceed the number of people
 * known by name, and a line at the end then tells how many more there are.
 */
import { useLoad } from '#design/hooks/useLoad.ts';
import { AsyncContent } from '#design/screen/AsyncContent.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { PullToRefresh } from '#design/screen/PullToRefresh.tsx';
import { NotFoundMessage } from '#features/content/NotFoundMessage.tsx';
import { MemberRow } from '#features/social/members/MemberRow.tsx';
import { browseTexts } from '#l10n/browse.ts';
import { commonTexts } from '#l10n/common.ts';
import type { ArticleUserReaction } from '#models/catalogue/article.ts';
import { articleBlogId } from '#models/catalogue/articleValues.ts';
import type { User } from '#models/social/member.ts';
import type { PageProps } from '#navigation/routes.ts';
import { useFromStore } from '#store/appStore.ts';
import { useMemberId } from '#store/member.ts';
import css from './ArticleReactionsScreen.module.css';
import { loadArticleReactions } from './articleRequests.ts';

/**
 * Sorts the member first, then the people that they followed when the list was loaded. So a tap on
 * Follow doesn't move the row.
 */
const inOrder = (reactions: readonly ArticleUserReaction[], memberId: string): readonly User[] => {
  // Lower ranks come first. The sort is stable, so people of equal rank keep the order in which
  // the reactions came. Reactions without a profile are dropped before sorting, as there is nobody
  // to show.
  const rank = (user: User) => (user.userId === memberId ? 0 : user.following ? 1 : 2);
  return reactions
    .flatMap(({ socialProfile }) => socialProfile ?? [])
    .toSorted((one, other) => rank(one) - rank(other));
};

/** The people who like an article. */
export function ArticleReactionsScreen({ articleId }: PageProps<'articleReactions'>) {
  const memberId = useMemberId();
  const blogId = articleBlogId({ id: articleId });
  const load = useLoad(loadArticleReactions, memberId, String(blogId));
  // The empty object stands in until the entry exists, which leaves `userReactions` undefined and
  // the count at 0.
  const { userReactions, likeCount = 0 } =
    useFromStore((state) => state.articleReactions?.get(blogId)) ?? {};
  // Stays undefined before loading, which differs from an empty array: loaded, but with nobody to
  // list.
  const members = userReactions && inOrder(userReactions, memberId);
  // With 10 likes and 3 listed people this is 7. It can be 0 or negative if the count is missing
  // or lags behind the list, and the line below is then left out.
  const others = likeCount - (members?.length ?? 0);
  return (
    <PageScaffold title={browseTexts.likes} edgeToEdge>
      <PullToRefresh loads={[load]} />
      <AsyncContent load={load} value={members} empty={<NotFoundMessage />}>
        {(known) =>
          known.map((user) => (
            <MemberRow key={user.userId} user={user} context="articleReactions" />
          ))
        }
      </AsyncContent>
      {members && others > 0 && <p className={css.more}>{commonTexts.plusXMore(others)}</p>}
    </PageScaffold>
  );
}
