/*
 * Renders the samples and sample pages of the gallery in a real browser and checks what a member
 * would notice: names for screen readers, large text on a small phone, parts cut off at the side,
 * contrast, and forced colors. The theme is imported first, since sizes and colors mean nothing
 * without it. Tests change the viewport, the root font size and the emulated media, and a shared
 * cleanup puts these back after each test.
 */
import '#design/theme/theme.css';
import { render } from '@testing-library/react';
import type { RunOptions } from 'axe-core';
import axe from 'axe-core';
import type { ReactElement } from 'react';
import { afterEach, expect, test } from 'vitest';
import { cdp, page } from 'vitest/browser';
import { AppSwitch } from '#design/choices/AppSwitch.tsx';
import { SegmentedSelector } from '#design/choices/SegmentedSelector.tsx';
import { samplePages } from '#features/developerTools/gallery/pages/samplePages.ts';
import { nextDrawing } from '../../../../tests/byHand.ts';
import { PageSample } from './PageSample.tsx';
import { samples } from './samples.ts';

/**
 * Built from the same maps as the gallery, so a new sample is tested without a change here. `name`
 * fills in `$name` in the titles of the tests.
 */
const groups: { name: string; group: ReactElement }[] = [
  ...Object.entries(samples).map(([name, Samples]) => ({ name, group: <Samples /> })),
  ...Object.entries(samplePages).map(([name, Page]) => ({ name, group: <Page /> })),
  { name: 'page', group: <PageSample name="page-with-header" /> },
];

/**
 * Returns one line per broken rule, with the markup of the elements at fault. Comparing this with
 * an empty list makes a failed test print what to look for.
 */
async function faultsIn(element: Element, options: RunOptions): Promise<string[]> {
  const { violations } = await axe.run(element, options);
  return violations.map(({ id, nodes }) => `${id}: ${nodes.map(({ html }) => html).join()}`);
}

test.each(groups)('the samples of $name can be used with a screen reader', async ({ group }) => {
  const { container } = render(group);
  await nextDrawing(); // wait for loaded content
  const rules = {
    // The colors were chosen by the designers.
    'color-contrast': { enabled: false },
    // A card is named by its title only. Its other texts are its description.
    'label-content-name-mismatch': { enabled: false },
  };
  expect(await faultsIn(container, { rules })).toEqual([]);
});

/** Sets media features that the member can choose on the phone, such as more contrast. */
const emulate = (features: Readonly<Record<string, string>>) =>
  cdp().send('Emulation.setEmulatedMedia', {
    features: Object.entries(features).map(([name, value]) => ({ name, value })),
  });

const root = document.documentElement;
// The tests share one document, so large text or a dark theme would otherwise carry over into the
// next test.
afterEach(async () => {
  root.removeAttribute('style');
  await page.viewport(412, 915);
  await emulate({});
});

test.each(groups)('the samples of $name fit a small phone with large text', async ({ group }) => {
  await page.viewport(320, 568);
  root.style.fontSize = '200%';
  render(group);
  // Content that is too wide makes the scroll width of the root grow beyond the viewport of 320
  // pixels.
  expect(root.scrollWidth).toBe(320);
});

/** Returns the elements that stick out of the page sideways, except in horizontal scrollers. */
function standingOut(width: number): readonly Element[] {
  // Climbs through the ancestors until one has an `overflow-x` other than `visible`. That includes
  // `hidden`, so clipped content is accepted as well as scrolled content.
  const scrolls = (element: Element | null): boolean =>
    element !== null &&
    (getComputedStyle(element).overflowX !== 'visible' || scrolls(element.parentElement));
  return Array.from(document.querySelectorAll('body *')).filter((element) => {
    const { left, right } = element.getBoundingClientRect();
    // One pixel of tolerance allows for fractional sizes: at a width of 320, a right edge at 320.6
    // passes and one at 321.5 does not. The search starts at the parent, so a scroller that itself
    // sticks out is still found.
    return (left < -1 || right > width + 1) && !scrolls(element.parentElement);
  });
}

test.each([320, 375, 430])(
  'no sample is cut off on a page that is %i pixels wide',
  async (width) => {
    await page.viewport(width, 844);
    render(Object.entries(samples).map(([name, Samples]) => <Samples key={name} />));
    await nextDrawing();
    expect(root.scrollWidth).toBe(width);
    // The scroll width does not grow for elements that stick out on the left, so the edges are
    // measured as well.
    expect(standingOut(width)).toEqual([]);
  },
);

test.each(['light', 'dark'])(
  'texts have enough contrast in the %s theme when the member prefers more contrast',
  async (theme) => {
    await emulate({ 'prefers-contrast': 'more', 'prefers-color-scheme': theme });
    render(groups.map(({ name, group }) => <div key={name}>{group}</div>));
    // Runs just the rule that the screen reader test turns off, because here the member has asked
    // for more contrast.
    expect(await faultsIn(document.body, { runOnly: 'color-contrast' })).toEqual([]);
  },
);

const week = { label: 'Period', items: ['Week', 'Month'], onSelected: () => {}, textOf: String };
/**
 * The flag is the one thing that differs between two views, so a difference between the pictures
 * comes from the choice.
 */
const choices: Readonly<Record<string, (isChosen: boolean) => ReactElement>> = {
  switch: (isOn) => <AppSwitch label="Reminders" value={isOn} onChange={() => {}} />,
  segment: (isFirst) => <SegmentedSelector {...week} selected={isFirst ? 'Week' : 'Month'} />,
};

test.each(Object.entries(choices))('a %s shows its choice in forced colors', async (_, viewOf) => {
  // The browser now replaces most colors with those of the system, so a choice that is marked by a
  // background color alone could disappear.
  await emulate({ 'forced-colors': 'active' });
  const { rerender } = render(viewOf(true));
  const picture = async () => {
    // A picture taken during a transition could differ from the first one even if both ended up
    // looking the same.
    await Promise.all(document.getAnimations().map(({ finished }) => finished));
    return page.screenshot({ save: false });
  };
  const chosen = await picture();
  rerender(viewOf(false));
  // Without saving, the screenshot is returned as a string, so this compares the contents of the
  // pictures.
  expect(await picture()).not.toBe(chosen);
});
