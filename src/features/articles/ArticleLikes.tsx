/*
 * Lets the member like an article and see how many others do. The button shows an optimistic value
 * on top of the reaction in the store. A choice is saved to the server, then the reactions are
 * loaded again; success is announced in a snack bar, and failure has its own text for each
 * direction.
 */
import { assertSuccess } from '#api/request/response.ts';
import { Tappable } from '#design/buttons/Tappable.tsx';
import { LikeToggleButton } from '#design/buttons/ToggleIconButton.tsx';
import { useOptimisticValue } from '#design/hooks/useOptimisticValue.ts';
import { showAppSnackBar } from '#design/layer/showAppSnackBar.ts';
import { recordPositiveEngagement } from '#features/surveys/recordPositiveEngagement.ts';
import { browseTexts } from '#l10n/browse.ts';
import { socialTexts } from '#l10n/social.ts';
import type { Article } from '#models/catalogue/article.ts';
import { articleBlogId } from '#models/catalogue/articleValues.ts';
import { goTo } from '#navigation/navigator.ts';
import { useFromStore } from '#store/appStore.ts';
import { useMemberId } from '#store/member.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import css from './ArticleLikes.module.css';
import { loadArticleReactions, saveArticleLike } from './articleRequests.ts';

const {
  article: anArticle,
  likeFailed,
  likeSuccessful,
  unlikeFailed,
  unlikeSuccessful,
} = browseTexts;

async function saveLike(userId: string, blogId: string, isLiked: boolean): Promise<void> {
  // An error response must become an exception here, since the caller learns of a failed save
  // through the rejected promise.
  assertSuccess(await saveArticleLike(userId, blogId, isLiked));
  // Brings in the server's own count and list of people. These responses aren't checked, so an
  // error response here doesn't turn a saved like into a failed one.
  await loadArticleReactions(userId, blogId);
}

function announceLike(isLiked: boolean): void {
  showAppSnackBar((isLiked ? likeSuccessful : unlikeSuccessful)(anArticle));
  // Removing a like is confirmed to the member, but is neither logged nor counted as positive
  // engagement.
  if (!isLiked) return;
  const reaction = { fromWhere: 'articleDetailsScreen', reactionAdded: 'Thumbs Up' };
  logAnalyticsEvent('socialReaction', reaction);
  void recordPositiveEngagement('articleLiked');
}

/** The bar below an article, with the Like button and the number of likes. */
export function ArticleLikes({ article }: { readonly article: Article }) {
  const blogId = articleBlogId(article);
  const userId = useMemberId();
  const reaction = useFromStore((state) => state.articleReactions?.get(blogId));
  // Members with a private profile still see the number, but can't open the list of people from
  // it.
  const isPrivate = useFromStore((state) => state.userPermissions?.publicProfile === 'private');
  // Until the reactions are loaded, `reaction` is undefined and the saved value is false.
  const [isLiked, choose] = useOptimisticValue(`articleLike:${blogId}`, {
    savedValue: reaction?.reactionType === 'Like',
    save: (isOn) => saveLike(userId, String(blogId), isOn),
    // `isOn` is the value that couldn't be saved: a failed unlike passes false and so picks the
    // text for unliking.
    failure: (isOn) => (isOn ? likeFailed : unlikeFailed)(anArticle),
    onSaved: announceLike,
  });
  // Read from the store without adding the pending choice here. At 0, or before loading, the count
  // isn't drawn.
  const count = reaction?.likeCount ?? 0;
  const showMembers = () => goTo('articleReactions', { articleId: article.id });
  return (
    <div className={css.bar}>
      <LikeToggleButton
        isOn={isLiked}
        onChange={(isOn) => void choose(isOn)}
        testKey={`e2e:article-thumbs-up-button-${blogId}`}
      />
      {count > 0 && (
        <Tappable
          onTap={isPrivate ? undefined : showMembers}
          testKey={`e2e:article-likes-${count}`}
          className={css.count}
        >
          {socialTexts.nLikes(count)}
        </Tappable>
      )}
    </div>
  );
}
