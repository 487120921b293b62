import type { Page } from 'playwright';
import type { Point } from '#models/size.ts';
import { slowDown } from './machine.ts';
import type { OpenPhone } from './phone.ts';

/** Opens a page with a slowed-down CPU. The returned `drag` moves a finger over it. */
export async function openWithFinger(openPhone: OpenPhone, url: string) {
  const page: Page = await openPhone();
  await page.goto(url);
  await page.waitForFunction(() => 'figures' in window);
  await page.waitForTimeout(1_500); // wait for the animations of the charts
  const client = await slowDown(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', { x, y }: Point) =>
    client.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: type === 'touchEnd' ? [] : [{ x, y }],
    });
  const drag = async (from: Point, to: Point, restMs = 0) => {
    await touch('touchStart', from);
    for (let step = 1; step <= 40; step++) {
      const between = (start: number, end: number) => start + ((end - start) * step) / 40;
      await touch('touchMove', { x: between(from.x, to.x), y: between(from.y, to.y) });
      await page.waitForTimeout(16);
    }
    await page.waitForTimeout(restMs);
    await touch('touchEnd', to);
    await page.waitForTimeout(500);
  };
  return { page, drag };
}
