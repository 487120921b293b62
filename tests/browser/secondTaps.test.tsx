import '#design/theme/theme.css';
import { render, screen } from '@testing-library/react';
import { useMemo, useState } from 'react';
import { expect, test, vi } from 'vitest';
import { userEvent } from 'vitest/browser';
import { TapShield } from '#design/buttons/TapShield.tsx';
import { Dialogs } from '#design/layer/Dialogs.tsx';
import { openDialog } from '#design/layer/openDialog.ts';
import { pageWith } from '#navigation/pages.ts';
import { PageStack } from '../../src/app/shell/PageStack.tsx';

interface ButtonProps {
  readonly label: string;
  readonly onTap: () => void;
}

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
  const [all] = useState(() => {
    const pageOf = (label: string, act: () => void) =>
      pageWith(Button, { label, onTap: act }, '/app', { transition: 'fade' });
    return [pageOf('First', () => setOpen(true)), pageOf('Second', () => onTap('Second'))];
  });
  const pages = useMemo(() => all.slice(0, isOpen ? 2 : 1), [all, isOpen]);
  return (
    <div style={{ height: 400 }}>
      <PageStack pages={pages} />
    </div>
  );
}

function OpensDialog({ onTap }: SampleProps) {
  const second = <Button label="Second" onTap={() => onTap('Second')} />;
  const open = () => void openDialog(() => second, { label: 'Dialog', className: 'atFirst' });
  return (
    <>
      <style>{'.atFirst { position: fixed; inset: 8px auto auto 8px; margin: 0 }'}</style>
      <Button label="First" onTap={open} />
      <Dialogs />
    </>
  );
}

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

test.each([
  ['page that opens', OpensPage],
  ['dialog that opens', OpensDialog],
  ['row that moves up', RemovesRow],
])('the second of two quick taps activates nothing in a %s', async (_, Sample) => {
  const tapped = vi.fn<(label: string) => void>();
  render(<Sample onTap={tapped} />);
  await userEvent.dblClick(screen.getByText('First'));
  const second = await screen.findByText('Second');
  expect(tapped).not.toHaveBeenCalled();
  await userEvent.click(second);
  expect(tapped).toHaveBeenCalledExactlyOnceWith('Second');
});
