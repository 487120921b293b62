import { act, fireEvent, render } from '@testing-library/react';
import { expect, test } from 'vitest';
import { dismissDialogs } from '../layer/openDialog.ts';
import { showAlert } from '../layer/showAppModal.tsx';
import { Coverable } from '../screen/Coverable.tsx';
import { useKeysOnTop } from './useKeysOnTop.ts';

test('useKeysOnTop ignores keys while another page or a dialog covers the page', () => {
  const keys: string[] = [];
  const Page = () => {
    useKeysOnTop(({ key }) => keys.push(key));
    return undefined;
  };
  const viewOf = (isOnTop: boolean) => (
    <Coverable isOnTop={isOnTop}>
      <Page />
    </Coverable>
  );
  const press = (key: string) => fireEvent.keyDown(document.body, { key });
  const { rerender } = render(viewOf(true));
  press('1');
  rerender(viewOf(false));
  press('2');
  rerender(viewOf(true));
  press('3');
  act(() => void showAlert(undefined, 'Saved'));
  press('4');
  act(dismissDialogs);
  press('5');
  expect(keys).toEqual(['1', '3', '5']);
});
