// Lets the app start without a connection. The build puts its version and files in front.
/* global VERSION, FILES, clients -- written by tools/offlineStart.ts */

const keep = async () => (await caches.open(VERSION)).addAll(FILES);

async function dropOlder() {
  const names = await caches.keys();
  const older = names.filter((name) => name.startsWith('app-') && name !== VERSION);
  await Promise.all(older.map((name) => caches.delete(name)));
}

const patience = () => new Promise((resolve) => setTimeout(resolve, 4_000));

/** The newest page if the server brings it in time; its files never change, so the kept ones serve. */
async function answer(request) {
  if (request.mode !== 'navigate') return (await caches.match(request)) ?? fetch(request);
  const page = await Promise.race([fetch(request), patience()]).catch(() => {});
  if (page && page.status < 500) return page;
  return (await caches.match('/')) ?? page ?? fetch(request);
}

addEventListener('install', (event) => event.waitUntil(keep()));
// The first page, too, gets from here what it has not loaded yet.
addEventListener('activate', (event) =>
  event.waitUntil(Promise.all([dropOlder(), clients.claim()])),
);
addEventListener('fetch', (event) => {
  const { origin, pathname } = new URL(event.request.url);
  const isOurs = origin === location.origin && !pathname.startsWith('/cloud/');
  if (isOurs && event.request.method === 'GET') event.respondWith(answer(event.request));
});
