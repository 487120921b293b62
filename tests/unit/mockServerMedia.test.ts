import { expect, test } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { buildRequestUrl } from '#api/request/requestUrl.ts';
import type { Endpoint } from '#models/api/endpoint.ts';
import { composeArticles } from '../../mock-server/data/catalogue/articles.ts';
import { drawPicture } from '../../mock-server/drawing/drawPicture.ts';
import { isFilmed } from '../../mock-server/handlers/feedback.ts';
import { setActivitiesOf } from '../../mock-server/handlers/setActivities.ts';
import { createMockServer } from '../../mock-server/mockServer.ts';
import { issueToken } from '../../mock-server/tokens.ts';

const server = createMockServer();

test('all links between articles lead to an existing article', () => {
  const articles = composeArticles('https://shop.test/pictures');
  const handles = articles.map(({ slug }) => slug);
  const linked = articles.flatMap(({ content = '' }) =>
    Array.from(content.matchAll(/href="\/blog\/([^"]+)"/g), ([, handle]) => handle),
  );
  expect(linked.length).toBeGreaterThan(100);
  expect(linked.filter((handle) => !handles.includes(handle!))).toEqual([]);
  expect(new Set(handles).size).toBe(articles.length);
});

test('coaches and exercises have different drawings', () => {
  const { coaches, movements } = server.db.catalogue;
  const size = { width: 160, height: 90 };
  const drawings = [
    ...coaches.map(({ liveAssetId }) => drawPicture(liveAssetId!, size)),
    ...['Push Up', 'Front Squat', 'Dead Bug', 'Bench Press'].map((name) => {
      const { imageAssetId } = movements.find((movement) => movement.name === name)!;
      return drawPicture(imageAssetId!, size, name);
    }),
  ];
  expect(new Set(drawings).size).toBe(drawings.length);
  expect(drawings.filter((drawing) => /NaN|undefined/.test(drawing))).toEqual([]);
});

test('a front clip has a realistic file size, and landmarks for its whole duration', async () => {
  const member = server.db.members.get('active-member')!;
  const history = member.history.find(({ completed }) => completed !== false)!;
  const set = setActivitiesOf({ history, member }).find((one) => isFilmed(one, server.db))!;
  const exp = Date.now() / 1_000 + 60;
  const Authorization = `Bearer ${issueToken({ sub: 'active-member', use: 'session', exp })}`;
  const load = async (endpoint: Endpoint): Promise<Response> => {
    const params = { userId: 'active-member', uploadId: `${set.id}-front` };
    const url = buildRequestUrl({ method: 'get', endpoint, params });
    return server.fetch(new Request(url, { headers: { Authorization } }));
  };
  const video = await (await load(endpoints.workoutSetActivityFrontUploadsVideo)).arrayBuffer();
  const table = await (await load(endpoints.workoutSetActivityUploadsFrontKeypoints)).text();
  const frames = table.split('\n').slice(1);
  expect(video.byteLength).toBeGreaterThan(2 * 1_024 ** 2);
  expect(Number.parseInt(frames.at(-1)!, 10)).toBeGreaterThan(9_900);
  const places = frames.flatMap((frame) => frame.split(',').slice(1).map(Number));
  expect(places.every((place) => place >= 0 && place <= 1)).toBe(true);
});
