/*
 * Shows one article, either published or as an unpublished preview, depending on the id in the
 * route. A published article is loaded into the store and read back from there, so its headline
 * can appear before its text has arrived. Scrolling reports progress to the screen, which hides
 * the bars while the member reads on. When the member leaves, the last progress is kept as the
 * reading place and logged with the opening time.
 */
import { useRef, useState } from 'react';
import { ShareAction } from '#design/buttons/ShareAction.tsx';
import { ContentRow } from '#design/cards/ContentRow.tsx';
import { TagChip } from '#design/figures/TagChip.tsx';
import { useEffectWhen } from '#design/hooks/useEffectWhen.ts';
import { useLoad } from '#design/hooks/useLoad.ts';
import { useTask } from '#design/hooks/useTask.ts';
import { AsyncContent } from '#design/screen/AsyncContent.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { BookmarkToggle } from '#features/content/BookmarkToggle.tsx';
import { NotFoundMessage } from '#features/content/NotFoundMessage.tsx';
import { capitalizeWords } from '#l10n/capitalizeWords.ts';
import type { Article } from '#models/catalogue/article.ts';
import { articleBlogId, articleCategories } from '#models/catalogue/articleValues.ts';
import { useOnLeave } from '#navigation/pageContext.ts';
import type { PageProps } from '#navigation/routes.ts';
import { useFromStore } from '#store/appStore.ts';
import { useMemberId } from '#store/member.ts';
import { ArticleCard, ArticleMetaLine } from './ArticleCard.tsx';
import css from './ArticleDetailsScreen.module.css';
import { ArticleLikes } from './ArticleLikes.tsx';
import { loadArticle, loadArticleReactions, loadArticlesByHandle } from './articleRequests.ts';
import { ArticleBody } from './body/ArticleBody.tsx';
import { logArticleViewed } from './logArticleViewed.ts';
import { useArticlePreview } from './preview/articlePreview.ts';
import { PREVIEW_ID } from './preview/parseArticlePreview.ts';
import { keepReadingPlace, ReadingPlace } from './ReadingPlace.tsx';
import { ReadingProgress } from './ReadingProgress.tsx';
import { relatedHandles } from './relatedHandles.ts';
import { shareArticle } from './shareArticle.ts';

/** The articles that this article recommends. */
function RelatedArticles({ content }: { readonly content: string }) {
  // Parses the HTML once, when the component mounts. Later changes of `content` don't alter the
  // handles, so the load below keeps the same key.
  const [handles] = useState(() => relatedHandles(content));
  // The handles travel as one string, which the loader splits again: ['a', 'b'] becomes 'a b'.
  // Without handles the string is empty and the loader returns without a request.
  useLoad(loadArticlesByHandle, handles.join(' '));
  const articles = useFromStore((state) => state.articles);
  // Filters the whole store, so the cards follow the order of the store and not that of the
  // handles. Articles that haven't arrived are left out, and nothing is shown until there is at
  // least one.
  const related = [...(articles?.values() ?? [])].filter(({ slug = '' }) => handles.includes(slug));
  if (related.length === 0) return null;
  return (
    <div className={css.related}>
      <ContentRow>
        {related.map((article) => (
          <ArticleCard key={article.id} article={article} fromWhere="articleDetailsScreen" />
        ))}
      </ContentRow>
    </div>
  );
}

/**
 * Shared by previews and published articles, and needs no loaded text from the store, so it can be
 * drawn above content that is still loading.
 */
const Headline = ({ article }: { readonly article: Article }) => (
  <>
    <div className={css.tags}>
      {articleCategories(article).map((category) => (
        <TagChip key={category} text={capitalizeWords(category)} className={css.tag} />
      ))}
    </div>
    <h2 className={css.title}>{article.title}</h2>
    <ArticleMetaLine article={article} hasReadingTime />
  </>
);

/** An unpublished article, which can't be liked, saved or shared. */
function PreviewedArticle({ close }: PageProps<'articleDetails'>) {
  const article = useArticlePreview((state) => state.article);
  useEffectWhen(!article, close); // the article is lost after a reload
  if (!article) return undefined;
  return (
    <PageScaffold className={css.page} title={article.title} isTitleInContent>
      <Headline article={article} />
      <div className={css.text}>
        <ArticleBody article={article} />
      </div>
    </PageScaffold>
  );
}

function PublishedArticle({ articleId, fromWhere }: PageProps<'articleDetails'>) {
  // Undefined until the first response is stored. After that the title and the actions can appear,
  // while the text waits for `content`.
  const article = useFromStore((state) => state.articles?.get(articleId));
  // Derived from the route's id and not from the article, because the reactions are requested
  // before the article is known.
  const blogId = String(articleBlogId({ id: articleId }));
  const load = useLoad(loadArticle, articleId);
  // The result isn't passed on, so AsyncContent below depends on the article's load alone and not
  // on the reactions.
  useLoad(loadArticleReactions, useMemberId(), blogId);

  const [isReadingOn, setReadingOn] = useState(false);
  // A ref, because it changes with each scroll event and is read when the member leaves. As state
  // it would render the whole article again while scrolling.
  const progress = useRef(0);
  // `Date.now` is passed uncalled, so React calls it once on mount and later renders keep that
  // time.
  const [openedAt] = useState(Date.now);
  // Both calls read the ref at the moment of leaving. A progress of 0.5 is kept and the article
  // reopens halfway down; 0.85 is above the limit for a finished article, so its place is
  // forgotten.
  useOnLeave(() => {
    keepReadingPlace(articleId, progress.current);
    logArticleViewed(articleId, { fromWhere, openedAt, progress: progress.current });
  });

  const [, share] = useTask(shareArticle);
  return (
    <PageScaffold
      testKey="e2e:article-details-screen"
      className={css.page}
      title={article?.title}
      isTitleInContent
      areBarsAway={isReadingOn}
      rightActions={
        article && (
          <>
            <BookmarkToggle type="article" contentId={blogId} />
            {article.link && <ShareAction onTap={() => void share(article)} />}
          </>
        )
      }
      bottom={article && <ArticleLikes article={article} />}
    >
      <ReadingProgress
        isBarAway={isReadingOn}
        onRead={(read, readsOn) => {
          // The exact progress stays out of state. Only the boolean is set, and React skips the
          // update if it hasn't changed, so scrolling on in the same direction costs no render of
          // the article.
          progress.current = read;
          setReadingOn(readsOn);
        }}
      />
      {article && <Headline article={article} />}
      <AsyncContent load={load} value={article?.content} empty={<NotFoundMessage />}>
        {(content) => (
          <>
            <div className={css.text}>
              <ArticleBody article={article!} />
            </div>
            <RelatedArticles content={content} />
            <ReadingPlace articleId={articleId} />
          </>
        )}
      </AsyncContent>
    </PageScaffold>
  );
}

/**
 * Two components rather than one with conditions, so a preview never runs the hooks that load,
 * keep the reading place or log a view.
 */
export const ArticleDetailsScreen = (page: PageProps<'articleDetails'>) =>
  page.articleId === PREVIEW_ID ? <PreviewedArticle {...page} /> : <PublishedArticle {...page} />;
