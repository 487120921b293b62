// Lets the app start without a connection. The build inserts the page and the names of its files at
// the top.
/* global PAGE, START, REST, clients, registration -- written by tools/offlineStart.ts */

/** All files to save. Those of the start are already saved, unless the browser has deleted them. */
const FILES = [...REST, ...START];

/**
 * Name of the cache for all versions. File names contain a hash, so unchanged files can be reused.
 */
const CACHE = 'app-files';

/**
 * Returns a saved file. Ignores the `Vary` header, because the files never depend on request
 * headers.
 */
const kept = async (file) => (await caches.open(CACHE)).match(file, { ignoreVary: true });

/**
 * True if the response is a file. Some hosts return an HTML page for missing files, and so do Wi-Fi
 * login pages.
 */
const isFile = ({ ok, headers }) => ok && !/html/.test(headers.get('Content-Type'));

async function keep(file) {
  // Use the browser's own cache first: the page has just loaded some of these files.
  let answer = await fetch(file, { cache: 'force-cache' });
  if (!isFile(answer)) answer = await fetch(file, { cache: 'reload' });
  if (!isFile(answer)) throw new Error(`Could not load ${file}`);
  await (await caches.open(CACHE)).put(file, answer);
}

/** Saves the files that the start needs. Skips those that were saved before an interruption. */
const keepStart = () => Promise.all(START.map(async (file) => (await kept(file)) ?? keep(file)));

/**
 * Saves the next two missing files, and returns the index to continue with. Requests of the page
 * can run in between.
 */
async function keepMore(from) {
  const coming = [];
  let at = from;
  for (; at < FILES.length && coming.length < 2; at++)
    if (!(await kept(FILES[at]))) coming.push(keep(FILES[at]));
  const outcomes = await Promise.allSettled(coming);
  // A DOMException means that the storage is full. Stop, because the other files wouldn't fit
  // either.
  const isFull = outcomes.some(({ reason }) => reason instanceof DOMException);
  return at < FILES.length && !isFull ? at : undefined;
}

/** Deletes files of earlier versions. Runs when no page uses them any more. */
async function dropOlder() {
  // A newer version may already be saving its files. It cleans up later.
  if (registration.installing ?? registration.waiting) return;
  const cache = await caches.open(CACHE);
  for (const request of await cache.keys())
    if (!FILES.includes(new URL(request.url).pathname)) await cache.delete(request);
}

const keptPage = () =>
  new Response(PAGE, {
    headers: { 'Content-Type': 'text/html', 'Content-Security-Policy': "frame-ancestors 'none'" },
  });

const timeout = () => new Promise((resolve) => setTimeout(resolve, 4_000));

/**
 * Returns the newest page if the server responds within four seconds, and otherwise the saved one.
 * Other files are read from the cache, because their content never changes.
 */
async function answer(request) {
  if (request.mode !== 'navigate') return (await kept(request)) ?? fetch(request);
  const page = await Promise.race([fetch(request), timeout()]).catch(() => {});
  return page && page.status < 500 ? page : keptPage();
}

addEventListener('install', (event) => event.waitUntil(keepStart()));
// Control the first page, too, so that it gets the files it hasn't loaded yet from here.
addEventListener('activate', (event) =>
  event.waitUntil(Promise.all([dropOlder(), clients.claim()])),
);
// The page sends a message for each step, because browsers soon stop an idle service worker.
addEventListener('message', (event) =>
  event.waitUntil(keepMore(event.data).then((next) => event.ports[0].postMessage(next))),
);
addEventListener('fetch', (event) => {
  const { origin, pathname } = new URL(event.request.url);
  const isOurs = origin === location.origin && !pathname.startsWith('/cloud/');
  if (isOurs && event.request.method === 'GET') event.respondWith(answer(event.request));
});
