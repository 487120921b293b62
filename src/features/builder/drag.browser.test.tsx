/*
 * Tests enableDragAndDrop in a real browser, where elements have the sizes and positions by which
 * it finds a drop's place. List renders blocks and items with the data attributes that mark them,
 * show mounts it with mocked callbacks, and drag sends the pointer events of one gesture. The
 * mocks don't reorder anything, so expected places refer to the list as first rendered. Most
 * distances are chosen just before or just past a middle, so a change to a height changes the
 * expected results.
 */
import '#design/theme/theme.css';
import { render } from '@testing-library/react';
import { useEffect, useRef } from 'react';
import { expect, test, vi } from 'vitest';
import { userEvent } from 'vitest/browser';
import type { ItemPlace } from '#design/motion/dragAndDrop.ts';
import { enableDragAndDrop } from '#design/motion/dragAndDrop.ts';

/**
 * Blocks are lists of item names, which serve as text, as React key and as key into the heights.
 */
interface ListProps {
  readonly blocks: readonly (readonly string[])[];
  readonly onItem: (from: ItemPlace, to: ItemPlace) => void;
  readonly onBlock: (from: number, to: number) => void;
}

/**
 * In pixels. With a header of 40, the middles of a, b and c lie 70, 160 and 240 below the top of
 * their block: 90 from a to b, and 80 from b to c.
 */
const heights: Readonly<Record<string, number>> = { a: 60, b: 120, c: 40, d: 60, e: 60 };

function List({ blocks, onItem, onBlock }: ListProps) {
  const list = useRef<HTMLDivElement>(null);
  // What enableDragAndDrop returns becomes the cleanup of the effect. The blocks are no
  // dependency, so a new list of blocks doesn't set it up again.
  useEffect(() => enableDragAndDrop(list.current!, { onItem, onBlock }), [onItem, onBlock]);
  return (
    <div ref={list}>
      {blocks.map((items, index) => (
        <section key={index} data-block>
          <header data-handle style={{ height: 40 }}>{`Block ${index + 1}`}</header>
          {items.map((item) => (
            <div key={item} data-item style={{ height: heights[item] }}>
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
 * Compares the whole text, so 'Move a' finds the handle and not its row, whose text also has the
 * item's name before it.
 */
const at = (text: string) =>
  [...document.querySelectorAll<HTMLElement>('span, header')].find(
    (one) => one.textContent === text,
  )!;
const middleOf = (element: HTMLElement): number => {
  const { top, height } = element.getBoundingClientRect();
  return top + height / 2;
};
/**
 * The events bubble, so listeners further up hear them too. With clientX fixed, a drag is purely
 * vertical.
 */
const point = (type: string, target: HTMLElement, clientY: number) =>
  target.dispatchEvent(
    new PointerEvent(type, { bubbles: true, isPrimary: true, button: 0, clientX: 50, clientY }),
  );

/** Drags in small steps, because the list rearranges itself during the drag. */
function drag(handle: HTMLElement, by: number): void {
  const start = middleOf(handle);
  point('pointerdown', handle, start);
  // A fast mouse has already left the handle at the first move.
  for (let step = 1; step <= 20; step++) {
    // For a drag by 92 each step is 4.6 pixels, and the last one ends exactly where the pointer is
    // released.
    point('pointermove', document.body, start + (by * step) / 20);
  }
  point('pointerup', document.body, start + by);
}

function show() {
  // Typed by the props, so the mocks follow a change to the callbacks' signatures.
  const drops = { onItem: vi.fn<ListProps['onItem']>(), onBlock: vi.fn<ListProps['onBlock']>() };
  render(<List blocks={[['a', 'b', 'c'], ['d'], ['e']]} {...drops} />);
  return drops;
}

// The target counts without the dragged item: a dropped behind c gets index 2, as b and c are
// before it, and not 3. Likewise, c moved by 232 has its middle at 472, just past that of e at
// 470, so it lands behind e as item 1 of block 2.
test.each([
  ['down past a taller one', 'a', 92, { block: 0, item: 0 }, { block: 0, item: 1 }],
  ['up past a taller one', 'c', -82, { block: 0, item: 2 }, { block: 0, item: 1 }],
  ['down to the end', 'a', 172, { block: 0, item: 0 }, { block: 0, item: 2 }],
  ['up to the top', 'c', -172, { block: 0, item: 2 }, { block: 0, item: 0 }],
  ['to another block', 'b', 130, { block: 0, item: 1 }, { block: 1, item: 0 }],
  ['to the end of another', 'c', 232, { block: 0, item: 2 }, { block: 2, item: 1 }],
])('a movement can be dragged %s', (_where, name, by, source, target) => {
  const { onItem } = show();
  drag(at(`Move ${name}`), by);
  expect(onItem.mock.calls).toEqual([[source, target]]);
  // The helper elements and marks of the drag must be gone after the drop.
  expect(document.querySelector('[data-proxy], [data-gap], [data-dragged]')).toBeNull();
});

// Two pixels short of the 90 and 80 between the middles, where the drags by 92 and -82 above go
// two pixels past them.
test.each([
  ['a', 88],
  ['c', -78],
])('movement %s stays in place until its middle passes the middle of its neighbor', (name, by) => {
  const { onItem } = show();
  drag(at(`Move ${name}`), by);
  expect(onItem).not.toHaveBeenCalled();
});

test('a block can be dragged below another one, and stays if it is dropped at its old position', () => {
  const { onBlock } = show();
  drag(at('Block 1'), 15);
  expect(onBlock).not.toHaveBeenCalled();
  // Block 1 is 280 high and block 2 is 120, so their middles are 140 + 60 = 200 apart, and 202
  // just passes.
  drag(at('Block 1'), 202);
  expect(onBlock.mock.calls).toEqual([[0, 1]]);
});

test('a long press picks up a movement, and a moving finger scrolls', async () => {
  const { onItem } = show();
  // The row itself is pressed here, not its handle, so the drag has to start by a long press.
  const row = at('Move a').parentElement!;
  const y = middleOf(row);
  point('pointerdown', row, y);
  point('pointermove', row, y + 40);
  // Time enough for a long press: the finger's move by 40 must have called off the pickup.
  await new Promise((resolve) => setTimeout(resolve, 600));
  expect(document.querySelector('[data-proxy]')).toBeNull();
  point('pointerup', row, y + 40);
  point('pointerdown', row, y);
  // The second press doesn't move, and polling waits until the row is picked up. The cancel
  // afterwards must not count as a drop.
  await expect.poll(() => document.querySelector('[data-proxy]')).not.toBeNull();
  point('pointercancel', row, y);
  expect(onItem).not.toHaveBeenCalled();
});

test('a second finger does not end a drag, and releasing the handle after Escape does not click it', () => {
  const { onItem } = show();
  const handle = at('Move a');
  const open = vi.fn<() => void>();
  handle.addEventListener('click', open);
  const y = middleOf(handle);
  point('pointerdown', handle, y);
  point('pointermove', handle, y + 92);
  // Sent to the window as from a finger that is not the primary one, so the drag goes on.
  dispatchEvent(new PointerEvent('pointerup', { isPrimary: false }));
  expect(document.querySelector('[data-proxy]')).not.toBeNull();
  dispatchEvent(new KeyboardEvent('keydown', { key: 'Escape' }));
  expect(document.querySelector('[data-proxy]')).toBeNull();
  point('pointerup', handle, y);
  // Browsers give a mouse click a detail of 1 and a click by key 0. The click that follows the
  // release must not reach the handle's listener, but a later one must.
  handle.dispatchEvent(new MouseEvent('click', { bubbles: true, detail: 1 }));
  expect(open).not.toHaveBeenCalled();
  handle.click(); // like a key press
  expect(open).toHaveBeenCalledOnce();
  expect(onItem).not.toHaveBeenCalled();
});

test('a movement can be dropped on a block that was added during the drag', async () => {
  const { onItem } = show();
  const handle = at('Move a');
  const y = middleOf(handle);
  point('pointerdown', handle, y);
  // Far below the list, which is 520 high, so the drop goes to the end of the last block.
  point('pointermove', handle, y + 600);
  const last = [...document.querySelectorAll('[data-block]')].at(-1)!;
  last.after(last.cloneNode(true));
  // Lets pending microtasks run before the drop, among them callbacks of mutation observers.
  await Promise.resolve();
  point('pointerup', handle, y + 600);
  // The copy of the last block is block 3 and contains e, so the movement lands behind it as item
  // 1.
  expect(onItem.mock.calls).toEqual([
    [
      { block: 0, item: 0 },
      { block: 3, item: 1 },
    ],
  ]);
});

test('a mouse can drag a movement while text is selected', async () => {
  const { onItem } = show();
  getSelection()!.selectAllChildren(document.querySelector('[data-block]')!);
  // Real mouse input instead of dispatched events, because the browser could otherwise not start
  // its own drag of the selected text.
  await userEvent.dragAndDrop(at('Move a'), at('Move c'));
  getSelection()!.removeAllRanges();
  expect(onItem).toHaveBeenCalledOnce();
});
