/*
 * Tests how images are loaded, cached, retried and shown, with the browser's own cache and image
 * decoder. Before each test, a member signs in and `fetch` is replaced by a switch: addresses with
 * `/assets/` go to `answerPictures`, others to `answerOthers`. Both pass requests on to the real
 * `fetch` until a test gives them another answer. The recorded calls of `answerPictures` tell how
 * often and with which headers images were requested, while the `img` elements tell what has been
 * decoded.
 */
import { act, render } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import { serviceUrl } from '#api/hosts.ts';
import { pickContrastingColor } from '#design/images/palette/pickContrastingColor.ts';
import { signInWithPassword } from '#features/account/signIn.ts';
import { selectFromStore } from '#store/appStore.ts';
import { currentSession, endSession } from '#store/session.ts';
import { AssetImage } from './AssetImage.tsx';
import { loadCachedImage } from './cachedImages.ts';
import { cacheImage, clearImageCache, keepNewestImages } from './imageCache.ts';
import { screenWide } from './imageSpec.ts';
import { RemoteImage } from './RemoteImage.tsx';

/**
 * Taken before `fetch` is replaced. If the mocks called the global one instead, they would end up
 * in themselves again.
 */
const realFetch = globalThis.fetch;
const answerPictures = vi.fn<typeof fetch>();
const answerOthers = vi.fn<typeof fetch>();
const asked = () => answerPictures.mock.calls.map(([url]) => new URL(url as string));

const pictures = () => [...document.querySelectorAll('img')];
/**
 * The width stays 0 until the browser has decoded the image, so an element that is merely there
 * isn't enough.
 */
const seePicture = () => expect.poll(() => pictures()[0]?.naturalWidth).toBeGreaterThan(0);

const Place = ({ id = 'push-day', width = 160 }) => (
  <div style={{ position: 'relative', width, height: width / (16 / 9) }}>
    <AssetImage assetId={id} placeholder="No picture" />
  </div>
);

/** Simulates that the phone loses its connection, or is online again. */
function setOnline(isOnline: boolean): void {
  // The property changes before the event, so that a listener which reads it already finds the new
  // state.
  vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(isOnline);
  dispatchEvent(new Event(isOnline ? 'online' : 'offline'));
}

/** Creates a JPEG image. The sizes are in pixels. */
async function photo(width: number, height: number): Promise<Blob> {
  const canvas = new OffscreenCanvas(width, height);
  canvas.getContext('2d')!.fillRect(0, 0, width / 2, height);
  return canvas.convertToBlob({ type: 'image/jpeg' });
}

/** Sends a response that never ends, and fails when the request is aborted. */
const answerWithoutEnd: typeof fetch = async (_url, init) =>
  new Response(
    new ReadableStream({
      // The status and headers arrive at once, and only the body hangs. The request must come with
      // a signal, or this fails.
      start: (stream) => init!.signal!.addEventListener('abort', () => stream.error('aborted')),
    }),
  );

/** Rejects the token of the request, and then the attempt to renew it. */
const refuseToken: typeof fetch = async () => {
  // The answer for the token is swapped before the 401 goes out, so an attempt to renew it can't
  // come too early. It stays until `beforeEach` resets the mock.
  answerOthers.mockImplementation(async (url, init) =>
    (url as string).endsWith('/oauth/token')
      ? new Response('', { status: 400 })
      : realFetch(url, init),
  );
  return new Response('', { status: 401 });
};

beforeEach(async () => {
  // Reset before the sign-in: if the replaced `fetch` of the previous test is still there, the
  // sign-in goes through this mock, and would get the refusal of `refuseToken`.
  answerOthers.mockReset().mockImplementation(realFetch);
  await signInWithPassword('active-member@wexal.test', 'wexal-sample');
  answerPictures.mockReset().mockImplementation(realFetch);
  vi.stubGlobal('fetch', (url: string, init?: RequestInit) =>
    url.includes('/assets/') ? answerPictures(url, init) : answerOthers(url, init),
  );
});

test('an image is requested once, with the member’s token, and cached until log-out', async () => {
  const first = render(<Place />);
  await seePicture();
  first.unmount();
  const second = render(<Place />);
  // Deliberately without polling: the second element has to show the image right after it is
  // rendered.
  expect(pictures()[0]!.naturalWidth).toBeGreaterThan(0);
  expect(asked()).toHaveLength(1);
  expect(asked()[0]!.href).toMatch(`${serviceUrl('wexal')}/assets/push-day?height=`);
  const token = selectFromStore((state) => state.secureStorage.token);
  const [, init] = answerPictures.mock.calls[0]!;
  expect(new Headers(init?.headers).get('Authorization')).toBe(`Bearer ${token}`);

  second.unmount();
  endSession();
  // The cache is deleted asynchronously. Rendering before that is done could still find the old
  // image, and the second request would be missing.
  await expect.poll(() => caches.has('pictures')).toBe(false);
  render(<Place />);
  await seePicture();
  expect(asked()).toHaveLength(2);
});

test('a long list loads only images near the viewport, few at a time and no larger than needed', async () => {
  let running = 0;
  let max = 0;
  answerPictures.mockImplementation(async (...request) => {
    // Counts a request from its start until its headers arrive. The highest count may be 4, the
    // limit in `limitConcurrency`.
    max = Math.max(max, (running += 1));
    const response = await realFetch(...request);
    running -= 1;
    return response;
  });
  const { container } = render(
    <div style={{ height: 450, overflow: 'auto' }}>
      {Array.from({ length: 100 }, (_, index) => (
        <Place key={index} id={`workout-${index}`} />
      ))}
    </div>,
  );
  const isThere = (index: number) => () => pictures()[index]!.naturalWidth > 0;
  // Each place is 90 pixels high, so five fit into the 450 of the list. The tenth begins at 810,
  // which shows that images are also loaded some way ahead.
  await expect.poll(isThere(9)).toBe(true);
  expect(asked().length).toBeLessThan(25);
  expect(max).toBeLessThan(5);
  const widthOnScreen = (innerWidth / 2) * devicePixelRatio; // one of a few sizes
  expect(asked()[0]!.searchParams.get('width')).toBe(String(Math.round(widthOnScreen)));

  // More than the list can scroll: the browser stops at 9000 − 450 = 8550, where the last image is
  // visible. The first one must have been given up by then.
  container.firstElementChild!.scrollTop = 100 * 90;
  await expect.poll(isThere(99)).toBe(true);
  expect(isThere(0)()).toBe(false);
});

test.each([
  ['the server is busy', async () => new Response('', { status: 500 })],
  ['a gateway responds', async () => new Response('<html>Not found</html>', { status: 404 })],
  ['the connection breaks', () => Promise.reject(new TypeError('Failed to fetch'))],
  ['the response never ends', answerWithoutEnd],
  ['the member’s token cannot be renewed', refuseToken],
])('AssetImage retries after a few seconds when %s', async (_, fail) => {
  // Only these two are faked, so that the dates and the network go on as usual.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  // Fails only once; the retry then reaches the real server.
  answerPictures.mockImplementationOnce(fail);
  render(<Place />);
  await expect.poll(asked).toHaveLength(1);
  expect(document.body).toHaveTextContent('No picture');
  await expect
    .poll(() => {
      // The clock moves on with each poll, not just once beforehand, because a timer may be set
      // only after the failure has been handled.
      vi.advanceTimersByTime(5_000);
      return asked();
    })
    .toHaveLength(2);
  await seePicture();
  expect(document.body).not.toHaveTextContent('No picture');
});

test('AssetImage retries as soon as the phone is online again', async () => {
  // Nobody advances this clock, so a retry can't come from a pause that has run out, only from the
  // phone being online again.
  vi.useFakeTimers({ toFake: ['setTimeout'] });
  setOnline(false);
  answerPictures.mockRejectedValueOnce(new TypeError('Failed to fetch'));
  render(<Place />);
  await expect.poll(asked).toHaveLength(1);
  setOnline(true);
  await seePicture();
});

test('AssetImage renews a rejected token, and retries once', async () => {
  answerPictures.mockImplementationOnce(async () => new Response('', { status: 401 }));
  render(<Place />);
  await seePicture();
  // The first answer was a 401, so a visible image proves that there was a second request. Its
  // different header shows that the token was renewed in between.
  const [first, second] = answerPictures.mock.calls.map(([, init]) =>
    new Headers(init!.headers).get('Authorization'),
  );
  expect(second).not.toBe(first);
});

test('a response that is no image leaves the placeholder, and is not cached', async () => {
  // The status is 200, so only the content reveals that this is no image.
  answerPictures.mockImplementation(async () => new Response('<h1>Welcome to our Wi-Fi</h1>'));
  const { unmount } = render(<Place />);
  await expect.poll(asked).toHaveLength(1);
  unmount();
  answerPictures.mockImplementation(realFetch);
  render(<Place />);
  expect(document.body).toHaveTextContent('No picture');
  await seePicture();
});

test('an image of 20 megapixels is scaled down to the size that is needed', async () => {
  const huge = await photo(5_200, 4_000);
  // Creates a new response for each call, since a body can be read only once.
  answerPictures.mockImplementation(async () => new Response(huge));
  render(<Place />);
  await seePicture();
  expect(pictures()[0]!.naturalWidth).toBeLessThan(innerWidth * devicePixelRatio);
});

test('RemoteImage retries when the phone is online again', async () => {
  const onLoaded = vi.fn<() => void>();
  const url = URL.createObjectURL(await photo(16, 9));
  const { rerender } = render(
    <RemoteImage url="/cloud/nowhere.jpeg" placeholder="AL" onLoaded={onLoaded} />,
  );
  await expect.poll(pictures).toHaveLength(0);
  expect(document.body).toHaveTextContent('AL');
  // Looks for the element right after the event, because the address still leads nowhere and the
  // element disappears again when it fails. `act` makes React render before that.
  const reconnect = () => {
    act(() => setOnline(true));
    return pictures();
  };
  await expect.poll(reconnect).toHaveLength(1);

  rerender(<RemoteImage url={url} placeholder="AL" onLoaded={onLoaded} />);
  await seePicture();
  await expect.poll(() => document.body.textContent).toBe('');
  // The failed attempts before must not have counted as loaded.
  expect(onLoaded).toHaveBeenCalledOnce();
});

test('pickContrastingColor returns a color of the image that stands out from black, or gray', async () => {
  const canvas = new OffscreenCanvas(160, 90);
  const context = canvas.getContext('2d')!;
  context.fillRect(0, 0, 160, 90);
  expect(await pickContrastingColor(canvas)).toBe('rgb(128 128 128)');
  context.fillStyle = 'rgb(200 20 20)';
  // Covers a quarter of the canvas. The rest stays black, so the color needn't be the prevailing
  // one to be picked.
  context.fillRect(0, 0, 80, 45);
  expect(await pickContrastingColor(canvas)).toBe('rgb(200 20 20)');
});

test('an outdated image is shown once more while the new one loads', async () => {
  let width = 0;
  answerPictures.mockImplementation(async () => {
    // Each answer is one pixel wider than the one before, so the width tells which answer an image
    // came from. The second call still gets 1, from the cache; later ones get more. How many more
    // is open, as each poll may cause another request.
    const picture = await photo((width += 1), 1);
    return new Response(picture, { headers: { 'Cache-Control': 'max-age=0' } });
  });
  const widthNow = async () =>
    (await loadCachedImage(screenWide('push-day'), currentSession())).naturalWidth;
  expect(await widthNow()).toBe(1);
  expect(await widthNow()).toBe(1);
  await expect.poll(widthNow).toBeGreaterThan(1);
});

test('a damaged image in the cache is loaded again', async () => {
  const load = () => loadCachedImage(screenWide('push-day'), currentSession());
  await load();
  const cache = await caches.open('pictures');
  // Stored under the same requests, so that the next load finds this text in place of its image.
  for (const request of await cache.keys()) await cache.put(request, new Response('damaged'));
  expect((await load()).naturalWidth).toBeGreaterThan(0);
});

test('an image that arrives after log-out is not cached', async () => {
  let answer: (response: Response) => void;
  answerPictures.mockReturnValue(new Promise((resolve) => (answer = resolve)));
  // This signal is never aborted. With that of the session, log-out could cancel the load, and no
  // image would arrive late.
  const arriving = loadCachedImage(screenWide('push-day'), new AbortController().signal);
  await expect.poll(asked).toHaveLength(1);
  endSession();
  await expect.poll(() => caches.has('pictures')).toBe(false);
  answer!(new Response(await photo(16, 9)));
  await arriving;
  // `has` doesn't create the cache, as `open` would.
  expect(await caches.has('pictures')).toBe(false);
});

test('keepNewestImages deletes the images that were cached first, in whatever order the browser lists them', async () => {
  await clearImageCache();
  const urlOf = (name: string) => `${location.origin}/${name}`;
  const now = vi.spyOn(Date, 'now');
  // By time, the order is old (2), refreshed (3), new (4), so keeping two deletes `old`. By the
  // order of the calls, `new` would come before `old`; and if `refreshed` kept its first time, 1,
  // it would be deleted instead.
  for (const [name, time] of [
    ['refreshed', 1],
    ['new', 4],
    ['old', 2],
    ['refreshed', 3],
  ] as const) {
    now.mockReturnValue(time);
    await cacheImage(urlOf(name), new Blob(), 0);
  }
  await keepNewestImages(2);
  const left = await (await caches.open('pictures')).keys();
  expect(left.map(({ url }) => url).toSorted()).toEqual(['new', 'refreshed'].map(urlOf));
});
