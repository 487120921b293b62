import '../../../src/design/theme/theme.css';
import { flushSync } from 'react-dom';
import { createRoot } from 'react-dom/client';
import { ContentCard } from '#design/cards/ContentCard.tsx';
import { actions } from '#store/actions/table.ts';
import { appStore, storeActions } from '#store/appStore.ts';
import { newAppState } from '#store/newAppState.ts';
import { report } from './report.ts';

const CARDS = 1_000;
const PIXELS_A_FRAME = 150; // speed of a quick swipe
/** Time in milliseconds after which images outside the viewport are released, plus a margin. */
const AFTERWARDS = 35_000;

const nextFrame = () => new Promise<number>((resolve) => requestAnimationFrame(resolve));
const pause = (time: number) => new Promise((resolve) => setTimeout(resolve, time));

/** Creates an image as large as a photo. Simple drawings would decode too quickly. */
async function takePhoto(index: number): Promise<Blob> {
  const canvas = new OffscreenCanvas(
    innerWidth * devicePixelRatio,
    innerWidth * devicePixelRatio * 0.56,
  );
  const context = canvas.getContext('2d')!;
  for (let dot = 0; dot < 3_000; dot++) {
    context.fillStyle = `hsl(${index * 40 + Math.random() * 60} 60% ${Math.random() * 90}%)`;
    context.fillRect(Math.random() * canvas.width, Math.random() * canvas.height, 40, 40);
  }
  return canvas.convertToBlob({ type: 'image/jpeg' });
}
const photos = await Promise.all(Array.from({ length: 9 }, (_, index) => takePhoto(index)));

let asked = 0;
globalThis.fetch = async () => new Response(photos[(asked += 1) % photos.length]);

const alive = new Set<string>();
const [create, revoke] = [URL.createObjectURL.bind(URL), URL.revokeObjectURL.bind(URL)];
URL.createObjectURL = (file) => {
  const url = create(file);
  alive.add(url);
  return url;
};
URL.revokeObjectURL = (url) => {
  alive.delete(url);
  revoke(url);
};

const box = document.getElementById('root')!;
const list = (
  <main>
    {Array.from({ length: CARDS }, (_, index) => (
      <ContentCard
        key={index}
        size="card"
        view={{ title: `Workout ${index}`, assetId: `w-${index}` }}
        onTap={() => {}}
      />
    ))}
  </main>
);

const visibleImages = () =>
  [...box.querySelectorAll('img')].filter((image) => {
    const { top, bottom } = image.getBoundingClientRect();
    return bottom > 0 && top < box.clientHeight;
  });
const isShown = (image: HTMLImageElement) => image.naturalWidth > 0;

async function settle(): Promise<void> {
  while (!visibleImages().every(isShown)) await pause(50);
  await pause(1_000);
}

async function scroll(step: number): Promise<void> {
  for (let index = -1; index !== box.scrollTop;) {
    index = box.scrollTop;
    box.scrollTop += step;
    await nextFrame();
  }
}

appStore.setActions(actions);
appStore.replaceState(newAppState());
storeActions().setToken(`.${btoa('{ "exp": 9999999999 }')}.`);
const root = createRoot(box);
flushSync(() => root.render(list));
await settle();

if (location.hash === '#still') report({});
else {
  const atFirst = alive.size;
  await scroll(PIXELS_A_FRAME);
  await scroll(-PIXELS_A_FRAME);
  await settle();

  flushSync(() => root.render(null));
  await pause(1_000);
  flushSync(() => root.render(list));
  const missing = visibleImages().filter((image) => !isShown(image)).length;

  await pause(AFTERWARDS);
  report({ missing, leaked: alive.size - atFirst });
}
