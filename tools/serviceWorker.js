// Lets the app start without a connection. The build puts its version and files in front.
/* global VERSION, FILES -- written by tools/offlineStart.ts */

const keep = async () => (await caches.open(VERSION)).addAll(FILES);

async function dropOlder() {
  const names = await caches.keys();
  const older = names.filter((name) => name.startsWith('app-') && name !== VERSION);
  await Promise.all(older.map((name) => caches.delete(name)));
}

/** The newest page if the server can be reached; its files never change, so the kept ones serve. */
async function answer(request) {
  if (request.mode !== 'navigate') return (await caches.match(request)) ?? fetch(request);
  return fetch(request).catch(() => caches.match('/'));
}

addEventListener('install', (event) => event.waitUntil(keep()));
addEventListener('activate', (event) => event.waitUntil(dropOlder()));
addEventListener('fetch', (event) => {
  const { origin, pathname } = new URL(event.request.url);
  const isOurs = origin === location.origin && !pathname.startsWith('/cloud/');
  if (isOurs && event.request.method === 'GET') event.respondWith(answer(event.request));
});
