/*
 * Checks that a quick second tap does nothing when the first one has put something else under the
 * finger. Each sample component swaps what is there in its own way and reports taps through
 * `onTap`. A shared test double-clicks "First", expects silence, and then taps "Second" on
 * purpose. The last test covers the opposite direction, a page that closes.
 */
import '#design/theme/theme.css';
import { render, screen } from '@testing-library/react';
import type { ReactNode } from 'react';
import { useMemo, useState } from 'react';
import { expect, test, vi } from 'vitest';
import { userEvent } from 'vitest/browser';
import { TapShield } from '#design/buttons/TapShield.tsx';
import { Dialogs } from '#design/layer/Dialogs.tsx';
import { openDialog } from '#design/layer/openDialog.ts';
import { ListRow } from '#design/rows/ListRow.tsx';
import { pageWith } from '#navigation/pages.ts';
import { PageStack } from './PageStack.tsx';

interface ButtonProps {
  readonly label: string;
  readonly onTap: () => void;
}

/**
 * The fixed size makes a new button cover the same spot as the one before it.
 */
const Button = ({ label, onTap }: ButtonProps) => (
  <button style={{ width: 300, height: 100 }} onClick={onTap}>
    {label}
  </button>
);

interface SampleProps {
  readonly onTap: (label: string) => void;
}

function OpensPage({ onTap }: SampleProps) {
  const [isOpen, setOpen] = useState(false);
  // Creates the pages once, because the stack recognizes a page by its id between renders.
  const [all] = useState(() => {
    const pageOf = (label: string, act: () => void) =>
      pageWith(Button, { label, onTap: act }, '/app', { transition: 'fade' });
    return [pageOf('First', () => setOpen(true)), pageOf('Second', () => onTap('Second'))];
  });
  // Keeps the same array until `isOpen` changes, since `PageStack` works out its frames again for
  // each new array.
  const pages = useMemo(() => all.slice(0, isOpen ? 2 : 1), [all, isOpen]);
  return (
    <div style={{ height: 400 }}>
      <PageStack pages={pages} />
    </div>
  );
}

function OpensDialog({ onTap }: SampleProps) {
  const second = <Button label="Second" onTap={() => onTap('Second')} />;
  // The class puts the dialog in the top left corner, where the button "First" was tapped.
  const open = () => void openDialog(() => second, { label: 'Dialog', className: 'atFirst' });
  return (
    <>
      <style>{'.atFirst { position: fixed; inset: 8px auto auto 8px; margin: 0 }'}</style>
      <Button label="First" onTap={open} />
      <Dialogs />
    </>
  );
}

/**
 * Without "First", the row "Second" moves up by 100 pixels to the place of the tap.
 */
function RemovesRow({ onTap }: SampleProps) {
  const [rows, setRows] = useState(['First', 'Second']);
  const remove = (label: string) => {
    setRows(rows.filter((row) => row !== label));
    if (label === 'Second') onTap(label);
  };
  return (
    <div style={{ position: 'relative', display: 'grid' }}>
      {rows.map((label) => (
        <Button key={label} label={label} onTap={() => remove(label)} />
      ))}
      <TapShield key={rows.length} />
    </div>
  );
}

/**
 * The button stays in place and only changes its meaning. A tap that got through to the row itself
 * would be reported as "Row".
 */
function ChangesButtonInRow({ onTap }: SampleProps) {
  const [label, setLabel] = useState('First');
  const tap = () => (label === 'First' ? setLabel('Second') : onTap(label));
  const trailing = (
    <>
      <Button label={label} onTap={tap} />
      <TapShield key={label} />
    </>
  );
  return <ListRow title="Row" trailing={trailing} onTap={() => onTap('Row')} />;
}

test.each([
  ['page that opens', OpensPage],
  ['dialog that opens', OpensDialog],
  ['row that moves up', RemovesRow],
  ['row whose button changes', ChangesButtonInRow],
])('the second of two quick taps activates nothing in a %s', async (_, Sample) => {
  const tapped = vi.fn<(label: string) => void>();
  render(<Sample onTap={tapped} />);
  await userEvent.dblClick(screen.getByText('First'));
  const second = await screen.findByText('Second');
  // Checked once "Second" is there, so both clicks of the double click are over.
  expect(tapped).not.toHaveBeenCalled();
  // Shows that the protection ends: a later, separate tap works, and it is the only one reported.
  await userEvent.click(second);
  expect(tapped).toHaveBeenCalledExactlyOnceWith('Second');
});

test('the second of two quick taps activates nothing below a page that closes', async () => {
  const noop = () => {};
  const below = pageWith(Button, { label: 'Below', onTap: noop }, '/app');
  const above = pageWith(Button, { label: 'Above', onTap: noop }, '/app');
  const wrapper = ({ children }: { readonly children: ReactNode }) => (
    <div style={{ height: 400 }}>{children}</div>
  );
  const { rerender } = render(<PageStack pages={[below, above]} />, { wrapper });
  // Measured before closing, while the button is still at rest. "Below" has the same size and lies
  // at the same place.
  const { x, y } = screen.getByText('Above').getBoundingClientRect();
  rerender(<PageStack pages={[below]} />);
  // A paused animation never ends, so the closed page stays in the document for the checks.
  for (const animation of document.getAnimations()) animation.pause();
  // Waits until one page is inert. From then on, the stack's own shield has to cover the button
  // below.
  await expect.poll(() => document.querySelectorAll('[inert]').length).toBe(1);
  expect(screen.getByText('Below')).not.toBe(document.elementFromPoint(x + 9, y + 9));
});
