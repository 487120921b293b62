/*
 * Shows content cards in their different sizes, in swiped rows and on a page, followed by info
 * video tiles. One list of card views feeds the card samples, so each size is tested with the same
 * content: ordinary workouts, live classes, a program, a video and titles that are hard to fit.
 * Only the first row has state, to keep its page dots in step with swiping.
 */
import { useState } from 'react';
import { ContentCard } from '#design/cards/ContentCard.tsx';
import type { ContentCardView } from '#design/cards/ContentCardView.ts';
import { ContentRow } from '#design/cards/ContentRow.tsx';
import { SeeMoreTile } from '#design/cards/SeeMoreTile.tsx';
import { PageDots } from '#design/figures/PageDots.tsx';
import { InfoVideoTile } from '#features/content/InfoVideoTile.tsx';
import { InfoVidTile } from '#models/catalogue/infoVid.ts';
import { now } from '#models/kernel/dateTime.ts';
import { Sample, SampleGroup } from './Sample.tsx';

/**
 * Shared by the workout cards below. Without 'as const', level and targetArea would widen to
 * string and might no longer fit the literal types of a card view.
 */
const workout = {
  assetId: 'push-day',
  minutes: 30,
  targetArea: 'upper',
  level: 'beginner',
} as const;
/**
 * Titles repeat ('Three Strong Weeks' is both a workout and a program), which is why the samples
 * use the index as key. The last title is thirty emoji without a space, and it comes with no other
 * field.
 */
const cards: readonly ContentCardView[] = [
  { ...workout, title: 'Push Day', contentTag: 'Strength', mobileFriendly: true },
  { ...workout, title: 'Three Strong Weeks', subtitle: 'Upper Body', isAdjustable: true },
  { ...workout, title: 'Live Burn', liveClass: { startsAt: now(), type: 'live' } },
  {
    ...workout,
    title: 'Sweat Equity',
    liveClass: { status: 'New', startsAt: now(), type: 'live' },
  },
  {
    ...workout,
    title: 'Everything You Wanted to Know About Your Glutes but Were Too Tired to Ask',
    isCompleted: true,
  },
  {
    title: 'Three Strong Weeks',
    weeks: 3,
    workoutsPerWeek: 4,
    goal: 'Build Muscle',
    level: 'custom',
    isAdjustable: true,
    isProgram: true,
  },
  { title: 'How to Set Up a Bench That Holds', minutes: 2, isInfoVideo: true },
  { title: '🏋️'.repeat(30) },
];
/**
 * One completed video serves all layouts, and once more with playable turned off.
 */
const video = InfoVidTile.make({
  resourceId: '',
  infoVidId: 'welcome',
  assetId: 'info-vid-welcome',
  title: 'Welcome to Your New Trainer',
  duration: 95,
  completed: true,
});
/**
 * Lets the cards take a tap handler without leading anywhere.
 */
const doNothing = () => {};

/**
 * The row reports its page through onPageChanged, and that number goes straight to the dots. The
 * tile at the end is a page too, hence the one added to the count: eight cards make nine dots. The
 * cards are spread into one array with the tile so that the row gets a flat list of children.
 */
function SwipedCards() {
  const [current, show] = useState(0);
  return (
    <div style={{ display: 'grid', gap: 12, width: '100%' }}>
      <ContentRow onPageChanged={show}>
        {[
          ...cards.map((card, index) => (
            <ContentCard key={index} size="card" view={card} onTap={doNothing} />
          )),
          <SeeMoreTile key="more" about="Workouts" count={1_234} onTap={doNothing} />,
        ]}
      </ContentRow>
      <PageDots count={cards.length + 1} current={current} />
    </div>
  );
}

/**
 * The full-width row takes just the first three cards, since it is about item width and not
 * content. The 'content' size sits in a positioned, dark box that stands in for the page around
 * it.
 */
export const CardSamples = () => (
  <SampleGroup title="Cards">
    <Sample title="Side by side">
      <SwipedCards />
    </Sample>
    <Sample title="Side by side, each as wide as a single one">
      <ContentRow itemWidth="100%">
        {cards.slice(0, 3).map((card, index) => (
          <ContentCard key={index} size="card" view={card} onTap={doNothing} />
        ))}
      </ContentRow>
    </Sample>
    <Sample title="Small">
      {cards.map((card, index) => (
        <ContentCard key={index} size="smallCard" view={card} onTap={doNothing} />
      ))}
    </Sample>
    <Sample title="As the text of a page">
      {cards.map((card, index) => (
        <div
          key={index}
          style={{ position: 'relative', width: '100%', padding: '8px 0', background: '#222' }}
        >
          <ContentCard size="content" view={card} onTap={doNothing} />
        </div>
      ))}
    </Sample>
    <Sample title="Videos">
      {(['vertical', 'horizontal', 'horizontalSmall'] as const).map((layout) => (
        <InfoVideoTile key={layout} layout={layout} tile={video} />
      ))}
      <InfoVideoTile layout="horizontalSmall" tile={video} playable={false} />
    </Sample>
  </SampleGroup>
);
