import '@fontsource-variable/mona-sans/wdth.css';
import '#design/theme/theme.css';
import { createRoot } from 'react-dom/client';
import { Dialogs } from '#design/layer/Dialogs.tsx';
import { trackKeyboardHeight } from '#design/theme/trackKeyboardHeight.ts';
import { samplePages } from '#features/developerTools/gallery/pages/samplePages.ts';
import { PageSample, pageSamples } from '#features/developerTools/gallery/PageSample.tsx';
import { samples } from '#features/developerTools/gallery/samples.ts';
import { appStore } from '#store/appStore.ts';

/**
 * Shows every control in all of its states. `?show=button` shows one group, `?show=page` shows a
 * page, and `&text=200` doubles the text size.
 */
const wishes = new URLSearchParams(location.search);
const shown = wishes.get('show') ?? '';
document.documentElement.style.fontSize = `${wishes.get('text') ?? 100}%`;
const Page = samplePages[shown];
// The pages of the app limit the text size, too.
if (Page) document.getElementById('root')!.style.setProperty('--px', 'min(var(--textPx), 1.4px)');
trackKeyboardHeight();
appStore.replaceState({ ...appStore.getState(), follows: new Set(['ada']) }); // one of the sample members

createRoot(document.getElementById('root')!).render(
  <>
    {Page ? (
      <Page />
    ) : shown in pageSamples ? (
      <PageSample name={shown} />
    ) : (
      Object.entries(samples)
        .filter(([name]) => !(shown in samples) || name === shown)
        .map(([name, Samples]) => <Samples key={name} />)
    )}
    <Dialogs />
  </>,
);
