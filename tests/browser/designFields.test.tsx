import '#design/theme/theme.css';
import { render } from '@testing-library/react';
import { expect, test } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { withoutEmoji } from '#design/fields/textFilters.ts';
import { SampleField } from '#features/developerTools/gallery/FieldSamples.tsx';

const field = (label: string) => page.getByLabelText(label, { exact: true });

test.each([
  { errorText: undefined, said: 'Three letters or more', isWrong: 'false' },
  { errorText: '', said: 'Three letters or more', isWrong: 'false' },
  { errorText: 'Taken already', said: 'Taken already', isWrong: 'true' },
])('with the error $errorText a field says "$said"', async ({ errorText, said, isWrong }) => {
  render(<SampleField label="Username" helperText="Three letters or more" errorText={errorText} />);
  await expect.element(field('Username')).toHaveAccessibleDescription(said);
  await expect.element(field('Username')).toHaveAttribute('aria-invalid', isWrong);
});

test('a secret can be shown and hidden without leaving the field', async () => {
  render(<SampleField label="Password" trailingAction="changeObscuration" />);
  await field('Password').click();
  await userEvent.keyboard('  a b');
  await expect.element(field('Password')).toHaveValue('a b');
  await expect.element(field('Password')).toHaveAttribute('type', 'password');
  await page.getByRole('button', { name: 'Show' }).click();
  await expect.element(field('Password')).toHaveAttribute('type', 'text');
  await userEvent.keyboard('c');
  await expect.element(field('Password')).toHaveValue('a bc');
  await page.getByRole('button', { name: 'Hide' }).click();
  await expect.element(field('Password')).toHaveAttribute('type', 'password');
});

test('what a filter takes out leaves the caret where it was', async () => {
  render(<SampleField label="Name" text="Leg day" filter={withoutEmoji} />);
  const box = field('Name').element() as HTMLInputElement;
  box.focus();
  box.setSelectionRange(3, 3);
  await userEvent.keyboard('💪s');
  await expect.element(field('Name')).toHaveValue('Legs day');
});

test('nobody can empty a disabled field', async () => {
  render(
    <SampleField label="Email" text="alex@wexal.test" enabled={false} trailingAction="clear" />,
  );
  await expect.element(page.getByRole('button', { name: 'Clear' })).toBeDisabled();
});
