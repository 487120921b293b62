import type { CDPSession, Page } from 'playwright';
import { median } from './median.ts';
import type { OpenPhone } from './phone.ts';
import { busyTime, phonesOf, setSlowness } from './phone.ts';

const ROW = '<li><b>A line</b> <i>of a list</i> <button>that</button><p>the browser draws</p></li>';
const TIMES = 10;
const ROUNDS = 7;

/**
 * Returns the time that the browser needs to lay out a plain list, in milliseconds. The list uses
 * no code or styles of the app, so it measures the speed of the machine.
 */
export async function timeOfPlainList(openPhone: OpenPhone): Promise<number> {
  const page = await openPhone();
  await page.setContent(ROW.repeat(300));
  const layOut = () =>
    page.evaluate((times) => {
      for (let time = 0; time < times; time++) {
        document.body.style.fontSize = `${15 + (time % 2)}px`;
        document.body.getBoundingClientRect();
      }
    }, TIMES);
  await layOut(); // warm up the JavaScript engine
  const times: number[] = [];
  for (let round = 0; round < ROUNDS; round++) times.push((await busyTime(page, layOut)) / TIMES);
  await page.context().close();
  return median(times);
}

/** The time for a plain list on the simulated slow phone, in milliseconds. */
const SLOW_LIST = 45;

/** Slows the CPU down to the speed of a slow phone, however fast this machine is. */
export async function slowDown(page: Page): Promise<CDPSession> {
  const client = await page.context().newCDPSession(page);
  const list = await timeOfPlainList(phonesOf(page.context().browser()!));
  await setSlowness(client, Math.max(1, SLOW_LIST / list));
  return client;
}
