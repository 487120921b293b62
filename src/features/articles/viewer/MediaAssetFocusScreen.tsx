/*
 * Shows one picture on a page of its own, where a tap hides or shows the bars and pulling the
 * picture away goes back. The picture's URL comes with the navigation in `extra`, or else from the
 * article in the store, which is then loaded by its id.
 */
import { useState } from 'react';
import { CloseAction } from '#design/buttons/HeaderAction.tsx';
import { useLoad } from '#design/hooks/useLoad.ts';
import { AsyncContent } from '#design/screen/AsyncContent.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { VisuallyHiddenHeading } from '#design/text/VisuallyHiddenHeading.tsx';
import { NotFoundMessage } from '#features/content/NotFoundMessage.tsx';
import { goBack } from '#navigation/navigator.ts';
import type { PageProps } from '#navigation/routes.ts';
import { useFromStore } from '#store/appStore.ts';
import { loadArticle } from '../articleRequests.ts';
import css from './MediaAssetFocusScreen.module.css';
import { ZoomablePicture } from './ZoomablePicture.tsx';

/** An image of an article on its own page. After a reload, it is the main image of the article. */
export function MediaAssetFocusScreen({ articleId, extra }: PageProps<'mediaAssetFocus'>) {
  const [isBarAway, setBarAway] = useState(false);
  // Read even when `extra` has the URL, because the hidden heading uses the title.
  const article = useFromStore((state) => state.articles?.get(articleId));
  // With `extra` the URL is already known, so the loader gets no id and requests nothing.
  const load = useLoad(async (id?: string) => id && loadArticle(id), extra ? undefined : articleId);
  // The tapped picture takes precedence over the main image. The value is undefined if neither is
  // known.
  const url = extra?.assetUrl ?? article?.image?.url;
  return (
    <PageScaffold
      edgeToEdge
      className={css.page}
      leftAction={<CloseAction />}
      areBarsAway={isBarAway}
    >
      <VisuallyHiddenHeading>{article?.title}</VisuallyHiddenHeading>
      <AsyncContent load={load} value={url} empty={<NotFoundMessage />}>
        {(known) => (
          <ZoomablePicture
            url={known}
            isPng={extra?.isPng ?? false}
            onTap={() => setBarAway(!isBarAway)}
            onPulledAway={goBack}
          />
        )}
      </AsyncContent>
    </PageScaffold>
  );
}
