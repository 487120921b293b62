import '#design/theme/theme.css';
import { render } from '@testing-library/react';
import axe from 'axe-core';
import type { RunOptions } from 'axe-core';
import type { ReactElement } from 'react';
import { afterEach, expect, test } from 'vitest';
import { cdp, page } from 'vitest/browser';
import { ButtonSamples } from '../gallery/ButtonSamples.tsx';
import { CardSamples } from '../gallery/CardSamples.tsx';
import { FieldSamples } from '../gallery/FieldSamples.tsx';
import { LayerSamples } from '../gallery/LayerSamples.tsx';
import { LoadingSamples } from '../gallery/LoadingSamples.tsx';
import { PageSample } from '../gallery/PageSample.tsx';
import { SmallSamples } from '../gallery/SmallSamples.tsx';

const groups: { name: string; samples: ReactElement }[] = [
  { name: 'buttons', samples: <ButtonSamples /> },
  { name: 'fields', samples: <FieldSamples /> },
  { name: 'what opens over a page', samples: <LayerSamples /> },
  { name: 'what is loaded', samples: <LoadingSamples /> },
  { name: 'cards', samples: <CardSamples /> },
  { name: 'small things', samples: <SmallSamples /> },
  { name: 'a page', samples: <PageSample name="page-with-header" /> },
];

async function faultsIn(element: Element, options: RunOptions): Promise<string[]> {
  const { violations } = await axe.run(element, options);
  return violations.map(({ id, nodes }) => `${id}: ${nodes.map(({ html }) => html).join()}`);
}

test.each(groups)('$name can be used with a screen reader', async ({ samples }) => {
  const { container } = render(samples);
  const rules = {
    // The colours are the designers'.
    'color-contrast': { enabled: false },
    // A card goes by its title alone; what else stands on it is its description.
    'label-content-name-mismatch': { enabled: false },
  };
  expect(await faultsIn(container, { rules })).toEqual([]);
});

/** What the member has chosen on the phone. */
const prefer = (wishes: Readonly<Record<string, string>>) =>
  cdp().send('Emulation.setEmulatedMedia', {
    features: Object.entries(wishes).map(([name, value]) => ({ name: `prefers-${name}`, value })),
  });

const root = document.documentElement;
afterEach(async () => {
  root.removeAttribute('style');
  await page.viewport(412, 915);
  await prefer({});
});

test.each(groups)('$name: all fits a small phone with large text', async ({ samples }) => {
  await page.viewport(320, 568);
  root.style.fontSize = '200%';
  render(samples);
  expect(root.scrollWidth).toBe(320);
});

test.each(['light', 'dark'])('text stands out for whoever wishes it, %s', async (theme) => {
  await prefer({ contrast: 'more', 'color-scheme': theme });
  render(groups.map(({ name, samples }) => <div key={name}>{samples}</div>));
  expect(await faultsIn(document.body, { runOnly: 'color-contrast' })).toEqual([]);
});
