import '#design/theme/theme.css';
import { render } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { Tappable } from '#design/buttons/Tappable.tsx';
import { YesNoSection } from '#features/filters/YesNoSection.tsx';
import { nextDrawing } from '../../../tests/byHand.ts';
import { CheckboxRow } from './CheckboxRow.tsx';
import { DropdownSection } from './DropdownSection.tsx';
import { ListRow } from './ListRow.tsx';
import { SwipeActions } from './SwipeActions.tsx';
import { SwitchRow } from './SwitchRow.tsx';

test('a tap anywhere on a row activates it, except on the button at its end', async () => {
  const tapped = vi.fn<(what: string) => void>();
  const share = <Tappable onTap={() => tapped('share')}>Share</Tappable>;
  render(
    <>
      <ListRow title="Units" trailing="lbs" onTap={() => tapped('units')} />
      <ListRow title="Push Day" trailing={share} onTap={() => tapped('workout')} />
    </>,
  );
  await page.getByText('lbs').click({ force: true });
  await page.getByText('Share').click();
  await page.getByText('Push Day').click();
  expect(tapped.mock.calls.flat()).toEqual(['units', 'share', 'workout']);
  await expect
    .element(page.getByRole('button', { name: 'Units' }))
    .toHaveAccessibleDescription('lbs');
});

test.each([
  { name: 'check box', Row: CheckboxRow },
  { name: 'switch', Row: SwitchRow },
])('a tap on a row with a $name changes its value', async ({ Row }) => {
  const onChange = vi.fn<(value: boolean) => void>();
  const texts = { label: 'News', title: 'News' };
  const { rerender } = render(<Row {...texts} value={false} onChange={onChange} />);
  await page.getByText('News').click();
  rerender(<Row {...texts} value onChange={onChange} />);
  await page.getByText('News').click();
  expect(onChange.mock.calls.flat()).toEqual([true, false]);
});

test('DropdownSection follows its isOpen prop, and reports each change', async () => {
  const onToggle = vi.fn<(isOpen: boolean) => void>();
  const section = (isOpen: boolean) => (
    <DropdownSection title="Level" isOpen={isOpen} onToggle={onToggle}>
      Beginner
    </DropdownSection>
  );
  const { rerender } = render(section(false));
  expect(document.body).not.toHaveTextContent('Beginner');
  await page.getByText('Level').click();
  await expect.element(page.getByText('Beginner')).toBeVisible();
  rerender(section(true)); // the parent has stored the new value
  await nextDrawing();
  await expect.element(page.getByText('Beginner')).toBeVisible();
  rerender(section(false));
  await expect.element(page.getByText('Beginner')).not.toBeVisible();
  await expect.poll(() => onToggle.mock.calls.flat()).toEqual([true, false]);
});

test('a section with a single choice closes after a tap on a choice, but not after an arrow key', async () => {
  render(
    <YesNoSection title="Saved" names={['Yes', 'No']} value={undefined} onChange={() => {}} />,
  );
  await page.getByText('Saved').click();
  await userEvent.tab();
  await userEvent.keyboard('{ArrowDown}');
  await expect.element(page.getByText('No', { exact: true })).toBeVisible();
  await page.getByText('No', { exact: true }).click();
  await expect.element(page.getByText('No', { exact: true })).not.toBeVisible();
});

test.each([
  { part: 0.5, deletions: 0 },
  { part: 0.8, deletions: 1 },
])(
  'a row that is swiped by $part of its width is deleted $deletions times',
  async ({ part, deletions }) => {
    const remove = vi.fn<() => void>();
    const copy = vi.fn<() => void>();
    const actions = [
      { label: 'Duplicate', action: copy },
      { label: 'Delete', action: remove, isDestructive: true },
    ];
    const { container } = render(<SwipeActions actions={actions}>Push Day</SwipeActions>);
    const row = container.firstElementChild!;
    (row as HTMLElement).style.scrollSnapType = 'none'; // as while a finger holds the row
    row.scrollLeft = part * row.clientWidth;
    await nextDrawing();
    row.dispatchEvent(new TouchEvent('touchend', { bubbles: true }));
    expect(remove).toHaveBeenCalledTimes(deletions);
    const { left, top } = row.getBoundingClientRect();
    const canBeTouched = row.contains(document.elementFromPoint(left + 5, top + 5));
    expect(canBeTouched).toBe(deletions === 0); // a deleted row ignores touches
    expect(copy).not.toHaveBeenCalled();
  },
);
