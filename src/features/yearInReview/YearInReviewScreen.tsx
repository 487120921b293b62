/*
 * Shows the story, keeps its place and offers to share one page or save them all.
 * `loadYearInReview` fills the store and the year is read from there, so the list of pages can
 * grow while the story is open. Saving mounts `StillPictures`, whose images come back through a
 * promise that the save task awaits.
 */
import { Share2, X } from 'lucide';
import { useCallback, useEffect, useRef, useState } from 'react';
import { Tappable } from '#design/buttons/Tappable.tsx';
import { useLoad } from '#design/hooks/useLoad.ts';
import { useTask } from '#design/hooks/useTask.ts';
import { Icon } from '#design/images/Icon.tsx';
import { saveSeenFlag } from '#features/profile/saveSeenFlag.ts';
import { keepScreenAwake } from '#host/wakeLock.ts';
import { commonTexts } from '#l10n/common.ts';
import { sharingTexts } from '#l10n/sharing.ts';
import { goTo } from '#navigation/navigator.ts';
import type { PageProps } from '#navigation/routes.ts';
import { useFromStore } from '#store/appStore.ts';
import { useMemberId } from '#store/member.ts';
import { selectIsClinicAccount } from '#store/selectors.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import { loadYearInReview } from './loadYearInReview.ts';
import { saveAllYearInReviewImages } from './saveAllImages.ts';
import { Still, STILL } from './story/Still.tsx';
import { StillPictures } from './story/StillPictures.tsx';
import { Story } from './story/Story.tsx';
import type { YearPage } from './storyPages.ts';
import { storyPagesOf } from './storyPages.ts';
import { useStoryPlace } from './useStoryPlace.ts';
import type { YearInReview } from './yearInReview.ts';
import { selectYearInReview } from './yearInReview.ts';

const stillOf = ({ Content }: YearPage, year: YearInReview) => (
  <Still>
    <Content {...year} />
  </Still>
);

const sharePage = (page: YearPage, year: YearInReview) =>
  goTo('mediaShare', {
    extra: {
      title: commonTexts.share,
      cards: [{ content: stillOf(page, year) }],
      layoutName: 'Year in Review',
      sharedProperties: { sharedItem: page.name },
      fileNameFor: () => 'year_in_review.png',
      shareTitle: commonTexts.yearInReview,
      storySize: STILL,
      theme: 'dark',
    },
  });

/** Shows the member's year as a story. */
export function YearInReviewScreen({ close }: PageProps<'yearInReview'>) {
  const load = useLoad(loadYearInReview, useMemberId());
  const year = useFromStore(selectYearInReview);
  const isClinic = useFromStore(selectIsClinicAccount);
  const pages = storyPagesOf(year);
  // While the load is busy, pages may still be missing, so `useStoryPlace` is also told whether
  // the list is complete.
  const { index, show, timeIsOver } = useStoryPlace(pages, !load.busy);
  const page = pages[index]!;
  useEffect(keepScreenAwake, []);
  // `void` discards the result, since React would take a returned value for the cleanup of the
  // effect.
  useEffect(() => void saveSeenFlag('hasSeenYearInReviewPromo'), []);
  // Depends on the name alone: new data for the same page logs nothing, while returning to a page
  // logs it again.
  useEffect(() => logAnalyticsEvent('screenViewed', { screenTitle: page.name }), [page.name]);

  /** Resolves the promise in `drawing`. Undefined unless the images are being created. */
  const [receive, setReceive] = useState<(pictures: Promise<readonly Blob[]>) => void>();
  // Kept in a ref so that it outlives a cancelled save. `resolve` goes into the state inside
  // another function, because React would call a bare function as an updater.
  const drawing = useRef<Promise<readonly Blob[]>>(undefined);
  /** Creates images of all pages. If that is already in progress, returns the same promise. */
  const renderImages = () =>
    (drawing.current ??= new Promise<readonly Blob[]>((resolve) =>
      setReceive(() => resolve),
    ).finally(() => {
      // Runs after success and failure alike. Clearing the ref lets the next save draw afresh, and
      // clearing the state unmounts `StillPictures`.
      drawing.current = undefined;
      setReceive(undefined);
    }));
  // Each run asks for the images anew. A save started after a cancelled one therefore joins the
  // drawing in progress instead of starting a second one.
  const [, saveAll] = useTask(
    (context) => saveAllYearInReviewImages(context, renderImages()),
    sharingTexts.mediaShareError('save'),
  );
  const render = useCallback(
    ({ Content }: YearPage) => <Content {...year} onSaveAll={() => void saveAll()} />,
    [year, saveAll],
  );

  // The stills are rendered beside the story, only while images are wanted, and without the end
  // page.
  return (
    <>
      <Story
        testKey="year-in-review-screen"
        pages={pages}
        current={index}
        onShow={show}
        onOver={timeIsOver}
        actions={
          <>
            <Tappable
              label={commonTexts.close}
              cta={{ buttonText: commonTexts.close }}
              onTap={() => close()}
            >
              <Icon of={X} />
            </Tappable>
            {!page.isEnd && !isClinic && (
              <Tappable
                label={commonTexts.share}
                cta={{ buttonText: commonTexts.share }}
                onTap={() => sharePage(page, year)}
              >
                <Icon of={Share2} />
              </Tappable>
            )}
          </>
        }
      >
        {render}
      </Story>
      {receive && (
        <StillPictures
          stills={pages.filter(({ isEnd }) => !isEnd).map((one) => stillOf(one, year))}
          onDrawn={receive}
        />
      )}
    </>
  );
}
