/*
 * Tries followDrag on a bare list with made-up pointer events, and checks which places it reports
 * for a drop. show renders three blocks with fixed heights, drag computes a drop point from the
 * text of a handle, and point sends the single events. The callbacks are mocks, so nothing moves
 * in the list itself and the indexes refer to the order first rendered.
 */
import '#design/theme/theme.css';
import { render } from '@testing-library/react';
import { useEffect, useRef } from 'react';
import { expect, test, vi } from 'vitest';
import { followDrag } from '#design/motion/followDrag.ts';
import type { ItemPlace } from '#features/builder/draft/draft.ts';

interface ListProps {
  readonly blocks: readonly (readonly string[])[];
  readonly onItem: (from: ItemPlace, to: ItemPlace) => void;
  readonly onBlock: (from: number, to: number) => void;
}

function List({ blocks, onItem, onBlock }: ListProps) {
  const list = useRef<HTMLDivElement>(null);
  // What followDrag returns is the effect's cleanup. The callbacks have to stay the same between
  // renders, or the list is followed anew.
  useEffect(() => followDrag(list.current!, { onItem, onBlock }), [onItem, onBlock]);
  return (
    <div ref={list}>
      {blocks.map((items, at) => (
        <section key={at} data-block>
          <header data-handle style={{ height: 40 }}>{`Block ${at + 1}`}</header>
          {items.map((item) => (
            <div key={item} data-item style={{ height: 60 }}>
              {item} <span data-handle>{`Move ${item}`}</span>
            </div>
          ))}
          <div data-end style={{ height: 20 }} />
        </section>
      ))}
      <div data-end-of-list />
    </div>
  );
}

/**
 * Needs the whole text to match, so "Move a" finds the handle and not the row around it.
 */
const at = (text: string) =>
  [...document.querySelectorAll<HTMLElement>('span, header, [data-end]')].find(
    (one) => one.textContent === text,
  )!;
const middleOf = (element: HTMLElement): number => {
  const { top, height } = element.getBoundingClientRect();
  return top + height / 2;
};
/**
 * Bubbles, so that listeners further up hear it too.
 */
const point = (type: string, target: HTMLElement, clientY: number) =>
  target.dispatchEvent(
    new PointerEvent(type, { bubbles: true, isPrimary: true, button: 0, clientX: 50, clientY }),
  );

/**
 * Lets go a number of pixels below the middle of the target, or above it if negative. Both places
 * are measured before the first event, so a change of the layout during the drag doesn't shift
 * them.
 */
function drag(from: string, to: string, beyond = 0): void {
  const handle = at(from);
  const end = middleOf(at(to)) + beyond;
  point('pointerdown', handle, middleOf(handle));
  // A quick mouse has left the handle by the first move.
  for (const type of ['pointermove', 'pointermove', 'pointerup']) point(type, document.body, end);
}

function show() {
  const drops = { onItem: vi.fn<ListProps['onItem']>(), onBlock: vi.fn<ListProps['onBlock']>() };
  render(<List blocks={[['a', 'b', 'c'], ['d'], ['e']]} {...drops} />);
  return drops;
}

// The target is the place after the move: "a" dropped below "c" leaves b, c, a, and so has item 2.
// Behind "e", the only item of its block, it gets item 1.
test.each([
  ['down in its block', 'a', 'c', 20, { block: 0, item: 0 }, { block: 0, item: 2 }],
  ['up in its block', 'c', 'a', -20, { block: 0, item: 2 }, { block: 0, item: 0 }],
  ['to another block', 'a', 'd', -20, { block: 0, item: 0 }, { block: 1, item: 0 }],
  ['to the end of another', 'a', 'e', 28, { block: 0, item: 0 }, { block: 2, item: 1 }],
])('a movement is drawn %s', (_where, from, to, beyond, source, target) => {
  const { onItem } = show();
  drag(`Move ${from}`, `Move ${to}`, beyond);
  expect(onItem.mock.calls).toEqual([[source, target]]);
  expect(document.querySelector('[data-proxy], [data-gap], [data-dragged]')).toBeNull();
});

// Dropped below "d", the first block comes second, which is reported as 0 to 1. A shift of 15
// pixels reports nothing.
test('a block is drawn below another, and stays if it is let go where it was', () => {
  const { onBlock } = show();
  drag('Block 1', 'Block 1', 15);
  expect(onBlock).not.toHaveBeenCalled();
  drag('Block 1', 'Move d', 40);
  expect(onBlock.mock.calls).toEqual([[0, 1]]);
});

test('a finger that rests lifts a movement, one that moves on scrolls', async () => {
  const { onItem } = show();
  const row = at('Move a').parentElement!;
  const y = middleOf(row);
  point('pointerdown', row, y);
  point('pointermove', row, y + 40);
  // Long enough for a lift to show if the move before hadn't ruled it out.
  await new Promise((resolve) => setTimeout(resolve, 600));
  expect(document.querySelector('[data-proxy]')).toBeNull();
  point('pointerup', row, y + 40);
  point('pointerdown', row, y);
  await expect.poll(() => document.querySelector('[data-proxy]')).not.toBeNull();
  // A cancelled pointer ends the drag without a drop, so neither gesture may report one.
  point('pointercancel', row, y);
  expect(onItem).not.toHaveBeenCalled();
});
