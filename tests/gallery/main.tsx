import '@fontsource-variable/mona-sans/wdth.css';
import '#design/theme/theme.css';
import { createRoot } from 'react-dom/client';
import { Dialogs } from '#design/layer/Dialogs.tsx';
import { followKeyboard } from '#design/theme/followKeyboard.ts';
import { samplePages } from '#features/developerTools/gallery/pages/samplePages.ts';
import { PageSample, pageSamples } from '#features/developerTools/gallery/PageSample.tsx';
import { samples } from '#features/developerTools/gallery/samples.ts';
import { appStore } from '#store/appStore.ts';

/**
 * Every control in its states. `?show=button` shows one group, `?show=page` a page, and `&text=200`
 * the text size of a member who needs it twice as large.
 */
const wishes = new URLSearchParams(location.search);
const shown = wishes.get('show') ?? '';
document.documentElement.style.fontSize = `${wishes.get('text') ?? 100}%`;
const Page = samplePages[shown];
// As far as text grows on the pages of the app.
if (Page) document.getElementById('root')!.style.setProperty('--px', 'min(var(--textPx), 1.4px)');
followKeyboard();
appStore.replaceState({ ...appStore.getState(), follows: new Set(['ada']) }); // one of the members shown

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
