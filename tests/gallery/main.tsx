import '@fontsource-variable/mona-sans/wdth.css';
import '#design/theme/theme.css';
import type { ReactElement } from 'react';
import { Fragment } from 'react';
import { createRoot } from 'react-dom/client';
import { Dialogs } from '#design/controls/Dialogs.tsx';
import { followKeyboard } from '#design/theme/followKeyboard.ts';
import { ButtonSamples } from './ButtonSamples.tsx';
import { CardSamples } from './CardSamples.tsx';
import { DialogSamples } from './DialogSamples.tsx';
import { FieldSamples } from './FieldSamples.tsx';
import { LayerSamples } from './LayerSamples.tsx';
import { LoadingSamples } from './LoadingSamples.tsx';
import { PageSample, pageSamples } from './PageSample.tsx';
import { SmallSamples } from './SmallSamples.tsx';

const groups: Readonly<Record<string, ReactElement>> = {
  buttons: <ButtonSamples />,
  fields: <FieldSamples />,
  dialogs: <DialogSamples />,
  layer: <LayerSamples />,
  loading: <LoadingSamples />,
  cards: <CardSamples />,
  small: <SmallSamples />,
};

/**
 * Every control in its states. `?show=buttons` shows one group, `?show=page` a page, and `&text=200`
 * the text size of a member who needs it twice as large.
 */
const wishes = new URLSearchParams(location.search);
const shown = wishes.get('show') ?? '';
document.documentElement.style.fontSize = `${wishes.get('text') ?? 100}%`;
followKeyboard();

createRoot(document.getElementById('root')!).render(
  <>
    {shown in pageSamples ? (
      <PageSample name={shown} />
    ) : (
      (groups[shown] ??
      Object.entries(groups).map(([name, group]) => <Fragment key={name}>{group}</Fragment>))
    )}
    <Dialogs />
  </>,
);
