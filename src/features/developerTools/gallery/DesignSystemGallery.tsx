/*
 * Builds the gallery's main page from three sources: a fixed list of first rows, the remaining
 * sample groups, and whole sample pages. Each source is turned into pairs of a title and its
 * content, and one function makes a row of either kind. Sample groups that the fixed list doesn't
 * mention appear under 'More Controls' by themselves, so a new group needs no change here.
 */
import type { FunctionComponent } from 'react';
import { ListRow } from '#design/rows/ListRow.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { Section } from '#design/screen/Section.tsx';
import { capitalizeWords } from '#l10n/capitalizeWords.ts';
import { openPage } from '#navigation/navigator.ts';
import { ChartsCatalogue } from './ChartsCatalogue.tsx';
import { GoalProgressPage } from './GoalProgressPage.tsx';
import { samplePages } from './pages/samplePages.ts';
import { SamplePage } from './SamplePage.tsx';
import { samples } from './samples.ts';
import { SnackBarPage } from './SnackBarPage.tsx';

/** The first rows of the gallery. Each opens a group of samples or a page of its own. */
const first: Readonly<Record<string, string | FunctionComponent>> = {
  Button: 'button',
  'Charts Catalog': ChartsCatalogue,
  Checkbox: 'checkbox',
  Chips: 'chips',
  Counter: 'counter',
  Input: 'field',
  'Muscle View': 'muscleview',
  'Radio Button': 'radiobutton',
  Snackbar: SnackBarPage,
  Switch: 'switch',
  'TEG Progress': GoalProgressPage,
  Typography: 'typography',
};

/**
 * The components among the values are harmless, as only names are looked up. 'chart' is added by
 * hand because the catalogue row covers it through a component, not by its name.
 */
const shown = new Set([...Object.values(first), 'chart']);
const others = Object.keys(samples).filter((name) => !shown.has(name));

/**
 * A string is a key of samples and opens within SamplePage; a component is opened as a page
 * itself. The key must exist, as the assertion hides a missing one from the type checker.
 */
function toRow([title, content]: readonly [string, string | FunctionComponent]) {
  const open = () =>
    typeof content === 'string'
      ? openPage(SamplePage, { title, samples: samples[content]! }, {})
      : openPage(content, {}, {});
  return <ListRow key={title} title={title} onTap={open} />;
}

/** All controls in all their states, on a light and a dark background, and sample pages. */
export const DesignSystemGallery = () => (
  <PageScaffold title="Design System">
    {Object.entries(first).map(toRow)}
    <Section title="More Controls">
      {others.map((name) => toRow([capitalizeWords(name), name]))}
    </Section>
    <Section title="Pages">
      {Object.entries(samplePages).map(([name, Page]) => toRow([capitalizeWords(name), Page]))}
    </Section>
  </PageScaffold>
);
