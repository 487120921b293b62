/*
 * Mounts DetailsPage with four text sections and checks that the existing ones stay mounted when a
 * new one is added in front of them.
 */
import { act } from '@testing-library/react';
import { useState } from 'react';
import { expect, test } from 'vitest';
import { useLoad } from '#design/hooks/useLoad.ts';
import { openPage } from '#navigation/navigator.ts';
import { renderScreen } from '../../../tests/renderScreen.tsx';
import { DetailsPage } from './DetailsPage.tsx';

const loadNothing = async () => {};

function Sample() {
  // Four titles are one more than the three sections that DetailsPage shows at once. After "New"
  // is added, "Third" moves from index 2 to index 3 and so crosses into the deferred part of the
  // list.
  const [titles, setTitles] = useState(['First', 'Second', 'Third', 'Fourth']);
  const view = {
    title: 'Sample',
    card: { title: 'Sample' },
    accessories: new Set<never>(),
    actions: [],
    buttons: [],
    sections: titles.map((title) => ({ kind: 'text' as const, title, text: title })),
  };
  return (
    <DetailsPage
      view={view}
      load={useLoad(loadNothing)}
      origin={{ breadcrumbs: {} }}
      place=""
      header={null}
    >
      <button onClick={() => setTitles(['New', ...titles])}>Add</button>
    </DetailsPage>
  );
}

test('DetailsPage keeps the state of a section when another one appears above it', async () => {
  const app = await renderScreen('help', {}, { as: 'active-member' });
  act(() => void openPage(Sample, {}, {}));
  const find = () => Promise.all(['First', 'Third', 'Fourth'].map(app.see));
  const before = await find();
  await app.tap('Add');
  await app.see('New');
  // `toBe` compares identity, so a section that was mounted again fails here even if its text is
  // the same.
  for (const [index, section] of (await find()).entries()) expect(section).toBe(before[index]);
});
