import { act } from '@testing-library/react';
import { useState } from 'react';
import { expect, test, vi } from 'vitest';
import { openPage } from '#navigation/navigator.ts';
import { renderScreen } from '../../../tests/renderScreen.tsx';
import { AppButton } from '../buttons/AppButton.tsx';
import { useTask } from '../hooks/useTask.ts';
import { AppTextField } from './AppTextField.tsx';

const Form = () => {
  const [name, setName] = useState('Leg day');
  // The task stores nothing; running it through `context.save` is what counts as saving the page.
  const [, save] = useTask((context) => context.save(async () => {}));
  return (
    <>
      <AppTextField label="Name" value={name} onChange={setName} />
      <AppButton label="Save" onTap={save} />
    </>
  );
};

test('AppTextField keeps other windows from taking over from an edit until the page is saved', async () => {
  const held: string[] = [];
  // The prototype keeps the rest of `navigator` working; only `locks` is replaced.
  vi.stubGlobal('navigator', {
    __proto__: navigator,
    locks: {
      async request(name: string, _options: LockOptions, hold: () => Promise<void>) {
        held.push(name);
        // As with real locks, the name stays held until the callback's promise settles.
        await hold();
        held.pop();
      },
    },
  });
  const app = await renderScreen('help', {}, { as: 'active-member' });
  act(() => void openPage(Form, {}, {}));
  await app.see('Save');
  expect(held).toEqual([]);
  await app.fill('Name', 'Arms');
  expect(held).toEqual(['undisturbed']);
  await app.tap('Save');
  // Polled, because the lock is released asynchronously.
  await expect.poll(() => held).toEqual([]);
  // Saving must not end the protection for good: the next edit takes the lock again.
  await app.fill('Name', 'Arms again');
  expect(held).toEqual(['undisturbed']);
});
