import { Share2, X } from 'lucide';
import { useEffect, useState } from 'react';
import { endpoints } from '#api/endpoints.ts';
import { apiPost } from '#api/request/apiRequest.ts';
import { Tappable } from '#design/buttons/Tappable.tsx';
import { Icon } from '#design/images/Icon.tsx';
import { useLoad } from '#design/screen/useLoad.ts';
import { keepScreenAwake } from '#host/wakeLock.ts';
import { commonTexts } from '#l10n/common.ts';
import { goTo } from '#navigation/navigator.ts';
import { useVisit } from '#navigation/pageLife.ts';
import type { PageProps } from '#navigation/routes.ts';
import { useFromStore } from '#store/appStore.ts';
import { useMemberId } from '#store/member.ts';
import { selectIsClinicAccount } from '#store/selectors.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import { loadYearInReview } from './loadYearInReview.ts';
import { STILL, Still } from './parts/Still.tsx';
import { StillPictures } from './parts/StillPictures.tsx';
import { Story } from './parts/Story.tsx';
import { saveAllYearInReviewImages } from './saveAllImages.ts';
import type { YearPage } from './storyPages.ts';
import { storyPagesOf } from './storyPages.ts';
import { selectYearInReview } from './yearInReview.ts';

async function openYear(userId: string): Promise<void> {
  if (userId === '') return;
  void apiPost(endpoints.userSettings, {
    params: { userId },
    body: { hasSeenYearInReviewPromo: true },
  });
  await loadYearInReview(userId);
}

/** The member's year, told page by page. */
export function YearInReviewScreen({ close }: PageProps<'yearInReview'>) {
  const load = useLoad(openYear, useMemberId());
  const year = useFromStore(selectYearInReview);
  const isClinic = useFromStore(selectIsClinicAccount);
  const visit = useVisit();
  useEffect(keepScreenAwake, []);

  const pages = storyPagesOf(year);
  const [name, setName] = useState(pages[0]!.name);
  const at = Math.max(
    pages.findIndex((page) => page.name === name),
    0,
  );
  const page = pages[at]!;
  useEffect(() => logAnalyticsEvent('screenViewed', { screenTitle: page.name }), [page.name]);

  // The answers bring more pages. Before them the end would be told too early.
  const [over, setOver] = useState<string>();
  const next = pages[at + 1];
  const mayGoOn = next !== undefined && !(load.busy && next.isPrivate);
  if (over === name && mayGoOn) {
    setOver(undefined);
    setName(next.name);
  }
  const show = (to: number) => {
    setOver(undefined);
    setName(pages[to]!.name);
  };

  const stillOf = ({ Content }: YearPage) => (
    <Still>
      <Content {...year} onSaveAll={() => {}} />
    </Still>
  );
  const share = () =>
    goTo('mediaShare', {
      extra: {
        title: commonTexts.share,
        cards: [{ content: stillOf(page) }],
        layoutName: 'Year in Review',
        sharedProperties: { sharedItem: page.name },
        fileNameFor: () => 'year_in_review.png',
        shareTitle: commonTexts.yearInReview,
        storySize: STILL,
        theme: 'dark',
      },
    });
  const [drawing, setDrawing] = useState<(pictures: Promise<readonly Blob[]>) => void>();
  const saveAll = async () => {
    const draw = () =>
      new Promise<readonly Blob[]>((resolve) => {
        setDrawing(() => resolve);
      }).finally(() => setDrawing(undefined));
    await saveAllYearInReviewImages(draw, visit);
  };

  return (
    <>
      <Story
        testKey="year-in-review-screen"
        pages={pages}
        current={at}
        onShow={show}
        onOver={() => setOver(name)}
        actions={
          <>
            <Tappable
              label={commonTexts.close}
              cta={{ buttonText: commonTexts.close }}
              onTap={() => close()}
            >
              <Icon of={X} />
            </Tappable>
            {!page.isPrivate && !isClinic && (
              <Tappable
                label={commonTexts.share}
                cta={{ buttonText: commonTexts.share }}
                onTap={share}
              >
                <Icon of={Share2} />
              </Tappable>
            )}
          </>
        }
      >
        {({ Content }) => <Content {...year} onSaveAll={() => void saveAll()} />}
      </Story>
      {drawing && (
        <StillPictures
          stills={pages.filter(({ isPrivate }) => !isPrivate).map(stillOf)}
          onDrawn={drawing}
        />
      )}
    </>
  );
}
