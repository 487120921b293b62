/*
 * Checks in a browser what a tap or key press leaves selected, and what a filter row reports to
 * its owner. The first two tests render gallery samples without props and read the state of the
 * radios. The last renders a row with fixed props, where one spy takes all callbacks so that their
 * order shows.
 */
import '#design/theme/theme.css';
import { render } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { FilterOptionRow } from '#design/rows/FilterOptionRow.tsx';
import { SampleQuestion, SampleSegments } from '#features/developerTools/gallery/ChoiceSamples.tsx';
import { FilterItem } from '#models/catalogue/filters.ts';

const radio = (name: string) => page.getByRole('radio', { name });

test('a choice is made by tap or arrow key, and removed by a second tap', async () => {
  render(<SampleQuestion />);
  await page.getByText('Beginner').click();
  // The key goes to what the tap focused, so the choice moves from Beginner to Intermediate.
  await userEvent.keyboard('{ArrowDown}');
  await expect.element(radio('Beginner')).not.toBeChecked();
  await expect.element(radio('Intermediate')).toBeChecked();
  await page.getByText('Intermediate').click();
  await expect.element(radio('Intermediate')).not.toBeChecked();
  await page.getByText('Intermediate').click();
  await expect.element(radio('Intermediate')).toBeChecked();
});

test('a segmented selector always has a selected segment, and a disabled segment cannot be selected', async () => {
  render(<SampleSegments />);
  await radio('Month').click();
  // In the question above, a second tap removes the choice; here it must leave Month selected.
  await radio('Month').click();
  await expect.element(radio('Month')).toBeChecked();
  await expect.element(radio('Year')).toBeDisabled();
});

const chest = FilterItem.make({ id: 'chest', name: 'Chest', isNew: true });
/**
 * A chosen item is reported without its "new" mark. `toEqual` treats an undefined property like an
 * absent one.
 */
const knownChest = { ...chest, isNew: undefined };
const any = FilterItem.make({ id: 'Any', name: 'Any' });

// A single choice clears first and then selects, unless the item was selected already: then it
// only clears. With multiple choices nothing is cleared, and a tap on the name selects even where
// excluding is possible.
test.each([
  { item: chest, isMultiple: false, isSelected: false, reported: ['clear', knownChest] },
  { item: chest, isMultiple: false, isSelected: true, reported: ['clear'] },
  { item: any, isMultiple: false, isSelected: false, reported: ['clear', undefined] },
  { item: chest, isMultiple: true, isSelected: true, reported: [knownChest] },
  { item: chest, isMultiple: true, isSelected: false, canExclude: true, reported: [knownChest] },
])(
  'a tap on $item.name (multiple: $isMultiple, selected: $isSelected) reports $reported',
  async ({ reported, canExclude, ...option }) => {
    const onChange = vi.fn<(what: unknown) => void>();
    render(
      <FilterOptionRow
        {...option}
        onSelect={onChange}
        onClear={() => onChange('clear')}
        onExclude={canExclude ? () => onChange('excluded') : undefined}
      />,
    );
    await page.getByText(option.item.name!).click();
    // Each call has one argument, so `[['clear'], [undefined]]` flattens to `['clear',
    // undefined]`, which still differs from a lone `'clear'`.
    expect(onChange.mock.calls.flat()).toEqual(reported);
  },
);
