import { useState } from 'react';
import { CloseAction } from '#design/buttons/HeaderAction.tsx';
import { Loaded } from '#design/screen/Loaded.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { useLoad } from '#design/screen/useLoad.ts';
import { UnseenHeading } from '#design/text/UnseenHeading.tsx';
import { NothingHere } from '#features/content/NothingHere.tsx';
import { goBack } from '#navigation/navigator.ts';
import type { PageProps } from '#navigation/routes.ts';
import { useFromStore } from '#store/appStore.ts';
import { loadArticle } from '../articleRequests.ts';
import css from './MediaAssetFocusScreen.module.css';
import { ZoomablePicture } from './ZoomablePicture.tsx';

/** An image of an article on its own page. After a reload, it is the main image of the article. */
export function MediaAssetFocusScreen({ articleId, extra }: PageProps<'mediaAssetFocus'>) {
  const [isBarAway, setBarAway] = useState(false);
  const article = useFromStore((state) => state.articles?.get(articleId));
  const load = useLoad(async (id?: string) => id && loadArticle(id), extra ? undefined : articleId);
  const url = extra?.assetUrl ?? article?.image?.url;
  return (
    <PageScaffold
      dark="page"
      edgeToEdge
      className={css.page}
      leftAction={<CloseAction />}
      areBarsAway={isBarAway}
    >
      <UnseenHeading>{article?.title}</UnseenHeading>
      <Loaded load={load} value={url} empty={<NothingHere />}>
        {(known) => (
          <ZoomablePicture
            url={known}
            isPng={extra?.isPng ?? false}
            onTap={() => setBarAway(!isBarAway)}
            onPulledAway={goBack}
          />
        )}
      </Loaded>
    </PageScaffold>
  );
}
