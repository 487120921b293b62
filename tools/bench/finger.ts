import type { Page } from 'playwright';
import type { Point } from '#models/size.ts';
import { slowDown } from './machine.ts';
import type { OpenPhone } from './phone.ts';

/**
 * Opens a page with a slowed-down CPU. The returned `move` puts a finger on it and moves it, `lift`
 * removes it, and `drag` does both.
 */
export async function openWithFinger(openPhone: OpenPhone, url: string) {
  const page: Page = await openPhone();
  await page.goto(url);
  await page.waitForFunction(() => 'figures' in window);
  await page.waitForTimeout(1_500); // wait for the animations of the charts
  const client = await slowDown(page);
  const touch = (type: 'touchStart' | 'touchMove', { x, y }: Point) =>
    client.send('Input.dispatchTouchEvent', { type, touchPoints: [{ x, y }] });
  const move = async (from: Point, to: Point) => {
    await touch('touchStart', from);
    for (let step = 1; step <= 40; step++) {
      const between = (start: number, end: number) => start + ((end - start) * step) / 40;
      await touch('touchMove', { x: between(from.x, to.x), y: between(from.y, to.y) });
      await page.waitForTimeout(16);
    }
  };
  const lift = async () => {
    await client.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
    await page.waitForTimeout(500);
  };
  const drag = async (from: Point, to: Point) => {
    await move(from, to);
    await lift();
  };
  return { page, move, lift, drag };
}
