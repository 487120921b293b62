import '#design/theme/theme.css';
import { render } from '@testing-library/react';
import axe from 'axe-core';
import type { ReactElement } from 'react';
import { expect, test } from 'vitest';
import { ButtonSamples } from '../gallery/ButtonSamples.tsx';
import { CardSamples } from '../gallery/CardSamples.tsx';
import { FieldSamples } from '../gallery/FieldSamples.tsx';
import { LayerSamples } from '../gallery/LayerSamples.tsx';
import { LoadingSamples } from '../gallery/LoadingSamples.tsx';
import { PageSample } from '../gallery/PageSample.tsx';
import { SmallSamples } from '../gallery/SmallSamples.tsx';

test.each<{ name: string; samples: ReactElement }>([
  { name: 'buttons', samples: <ButtonSamples /> },
  { name: 'fields', samples: <FieldSamples /> },
  { name: 'what opens over a page', samples: <LayerSamples /> },
  { name: 'what is loaded', samples: <LoadingSamples /> },
  { name: 'cards', samples: <CardSamples /> },
  { name: 'small things', samples: <SmallSamples /> },
  { name: 'a page', samples: <PageSample name="page-with-header" /> },
])('$name can be used with a screen reader', async ({ samples }) => {
  const { container } = render(samples);
  // The colours are the designers'.
  const rules = {
    'color-contrast': { enabled: false },
    // A card goes by its title alone; what else stands on it is its description.
    'label-content-name-mismatch': { enabled: false },
  };
  const { violations } = await axe.run(container, { rules });
  expect(
    violations.map(({ id, nodes }) => `${id}: ${nodes.map(({ html }) => html).join()}`),
  ).toEqual([]);
});
