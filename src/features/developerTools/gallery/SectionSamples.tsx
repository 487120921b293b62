/*
 * Shows how a page is divided: sections with text or rows of cards, and what stands in for content
 * that isn't there yet. The sections form a component of their own, exported without the group's
 * heading, so they can also be rendered by themselves.
 */
import { AppButton } from '#design/buttons/AppButton.tsx';
import { TextActionButton } from '#design/buttons/TextActionButton.tsx';
import { ContentCard } from '#design/cards/ContentCard.tsx';
import { ContentRow } from '#design/cards/ContentRow.tsx';
import { Section } from '#design/screen/Section.tsx';
import { EmptyState } from '#design/text/EmptyState.tsx';
import { Sample, SampleGroup } from './Sample.tsx';

const doNothing = () => {};
/**
 * The title is also the React key, so titles within one row must differ. `map` passes an index and
 * the array too, which this function ignores.
 */
const sampleCard = (title: string) => (
  <ContentCard
    key={title}
    size="card"
    view={{ title, assetId: 'push-day', minutes: 30 }}
    onTap={doNothing}
  />
);

/**
 * The last row wraps its single card in an array, so `ContentRow` gets a list there as well.
 */
export const SampleSections = () => (
  <>
    <Section title="About this workout">
      <p>Presses and rows in turns, with little rest between them.</p>
    </Section>
    <Section
      title="Related workouts"
      action={<TextActionButton label="See All" onTap={doNothing} />}
    >
      <ContentRow>{['Push Day', 'Pull Day', 'Leg Day'].map(sampleCard)}</ContentRow>
    </Section>
    <Section title="A single card, below a heading that is longer than any heading ought to be">
      <ContentRow>{[sampleCard('Full Body')]}</ContentRow>
    </Section>
  </>
);

export const SectionSamples = () => (
  <SampleGroup title="Parts of a page">
    <SampleSections />
    <Sample title="Nothing there yet">
      <EmptyState
        title="No Workouts Yet"
        subtitle="What you have completed is kept here, with all your progress."
      >
        <AppButton label="Explore" onTap={doNothing} />
      </EmptyState>
    </Sample>
  </SampleGroup>
);
