import { expect, test } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { formatWholeNumber } from '#l10n/format.ts';
import { groupBy } from '../../../../standin/worlds/lists.ts';
import { startWorld } from '../../../../standin/worlds/world.ts';
import { openScreen } from '../../../../tests/openScreen.tsx';
import { movementAxisTop } from '../movementMeasures.ts';

const { history } = startWorld().members.get('veteran-member')!;
const blocks = history.flatMap(({ id, movementSets = [] }) =>
  movementSets.map(({ movementId, sets = [] }) => ({ id, movementId, sets })),
);
const hasWeight = ({ sets }: (typeof blocks)[number]) => sets.some((set) => set.totalVolume);
const [often] = [
  ...groupBy(blocks.filter(hasWeight), ({ movementId }) => movementId).values(),
].sort((one, other) => other.length - one.length);

test('the sets of a workout add up to its bar, also when it was long ago', async () => {
  const { id: workoutActivityId, movementId, sets } = often!.at(-1)!;
  const values = { movementId, workoutActivityId };
  const app = await openScreen('movementTotalHistory', values, { as: 'veteran-member' });
  await app.tap('Volume');
  await app.see(formatWholeNumber(sets.reduce((sum, set) => sum + (set.totalVolume ?? 0), 0)));
  const asked = app.cloud.requests(endpoints.movementSummaryVolumeStatistics);
  expect(asked.length).toBe(Math.ceil(often!.length / 50));
  expect(asked.length).toBeGreaterThan(1);
});

test.each([
  [0, 0],
  [80, 90],
  [999, 1_005],
  [1_234, 1_500],
  [2_001, 3_000],
  [5_000, 6_000],
])('above %i the axis ends at %i', (highest, top) => expect(movementAxisTop(highest)).toBe(top));
