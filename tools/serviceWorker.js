// Lets the app start without a connection. The build puts its version and files in front.
/* global VERSION, FILES, clients -- written by tools/offlineStart.ts */

const PAGE = /html/;
const TYPES = { js: /javascript/, css: /css/, woff2: /font|octet-stream/ };

/** Some hosts answer with a page for whatever they don't have, and a hotel's network for everything. */
async function fetchFile(file) {
  const answer = await fetch(file, { cache: 'no-cache' });
  const type = TYPES[file.split('.').at(-1)] ?? PAGE;
  if (!answer.ok || !type.test(answer.headers.get('Content-Type')))
    throw new Error(`${file} is not there`);
  if (type === PAGE) {
    const scripts = (await answer.clone().text()).match(/\/assets\/[^"]+\.js/g) ?? [''];
    if (!scripts.every((script) => FILES.includes(script))) throw new Error('Another page');
  }
  return answer;
}

async function keep() {
  const answers = await Promise.all(FILES.map(fetchFile));
  const cache = await caches.open(VERSION);
  await Promise.all(FILES.map((file, at) => cache.put(file, answers[at])));
}

/** The server may say that an answer depends on the request's headers: these files never do. */
const kept = (request) => caches.match(request, { ignoreVary: true });

async function dropOlder() {
  const names = await caches.keys();
  const older = names.filter((name) => name.startsWith('app-') && name !== VERSION);
  await Promise.all(older.map((name) => caches.delete(name)));
}

const patience = () => new Promise((resolve) => setTimeout(resolve, 4_000));

/** The newest page if the server brings it in time; its files never change, so the kept ones serve. */
async function answer(request) {
  if (request.mode !== 'navigate') return (await kept(request)) ?? fetch(request);
  const page = await Promise.race([fetch(request), patience()]).catch(() => {});
  if (page && page.status < 500) return page;
  return (await kept('/')) ?? page ?? fetch(request);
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
