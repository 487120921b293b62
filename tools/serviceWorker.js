// Lets the app start without a connection. The build puts its page and the names of its files in front.
/* global PAGE, START, REST, clients, registration -- written by tools/offlineStart.ts */

/** What the start needs is there already, unless the browser has lost it. */
const FILES = [...REST, ...START];

/** One box for all versions: names carry a hash, so what an earlier one has kept serves this one, too. */
const BOX = 'app-files';

/** The server may say that an answer depends on the request's headers: these files never do. */
const kept = async (file) => (await caches.open(BOX)).match(file, { ignoreVary: true });

/** Some hosts answer with a page for whatever they don't have, and a hotel's network for everything. */
const isFile = ({ ok, headers }) => ok && !/html/.test(headers.get('Content-Type'));

async function keep(file) {
  // The browser still has what the page has just loaded: it needn't wait in line for it.
  let answer = await fetch(file, { cache: 'force-cache' });
  if (!isFile(answer)) answer = await fetch(file, { cache: 'reload' });
  if (!isFile(answer)) throw new Error(`${file} is not there`);
  await (await caches.open(BOX)).put(file, answer);
}

/** What has come before an interruption needn't come again. */
const keepStart = () => Promise.all(START.map(async (file) => (await kept(file)) ?? keep(file)));

/** Keeps the next two files that are missing, and tells where to go on: what the member does goes first. */
async function keepMore(from) {
  const coming = [];
  let at = from;
  for (; at < FILES.length && coming.length < 2; at++)
    if (!(await kept(FILES[at]))) coming.push(keep(FILES[at]));
  const outcomes = await Promise.allSettled(coming);
  // What has come but could not be put there: a phone without room has none for the others either.
  const isFull = outcomes.some(({ reason }) => reason instanceof DOMException);
  return at < FILES.length && !isFull ? at : undefined;
}

/** By now nobody has a page of an earlier version open. */
async function dropOlder() {
  // A newer version may be keeping its files already: it will see to the rest.
  if (registration.installing ?? registration.waiting) return;
  const box = await caches.open(BOX);
  for (const request of await box.keys())
    if (!FILES.includes(new URL(request.url).pathname)) await box.delete(request);
}

const keptPage = () =>
  new Response(PAGE, {
    headers: { 'Content-Type': 'text/html', 'Content-Security-Policy': "frame-ancestors 'none'" },
  });

const patience = () => new Promise((resolve) => setTimeout(resolve, 4_000));

/** The newest page if the server brings it in time; its files never change, so the kept ones serve. */
async function answer(request) {
  if (request.mode !== 'navigate') return (await kept(request)) ?? fetch(request);
  const page = await Promise.race([fetch(request), patience()]).catch(() => {});
  return page && page.status < 500 ? page : keptPage();
}

addEventListener('install', (event) => event.waitUntil(keepStart()));
// The first page, too, gets from here what it has not loaded yet.
addEventListener('activate', (event) =>
  event.waitUntil(Promise.all([dropOlder(), clients.claim()])),
);
// The page asks again and again: a browser soon stops a worker that has nothing to answer.
addEventListener('message', (event) =>
  event.waitUntil(keepMore(event.data).then((next) => event.ports[0].postMessage(next))),
);
addEventListener('fetch', (event) => {
  const { origin, pathname } = new URL(event.request.url);
  const isOurs = origin === location.origin && !pathname.startsWith('/cloud/');
  if (isOurs && event.request.method === 'GET') event.respondWith(answer(event.request));
});
