import { expect, test } from 'vitest';
import { oppositeCamera } from './camera.ts';

const front = { id: 'front', facing: 'front' } as const;
const wide = { id: 'wide', facing: 'back' } as const;
const far = { id: 'far', facing: 'back' } as const;
const desk = { id: 'desk', facing: undefined };

test.each([
  { from: 'front', cameras: [front, wide, far], to: 'wide' },
  { from: 'far', cameras: [front, wide, far], to: 'front' },
  { from: 'wide', cameras: [wide, far], to: undefined },
  { from: 'front', cameras: [front, desk], to: undefined },
  { from: 'desk', cameras: [front, desk], to: undefined },
])('oppositeCamera returns $to when $from is in use', ({ from, cameras, to }) => {
  expect(oppositeCamera(from, cameras)).toBe(to);
});
