import type { ReactNode } from 'react';
import { useEffect, useEffectEvent, useRef } from 'react';
import type { DialogControls, DialogOptions } from './openDialog.ts';
import { openDialog } from './openDialog.ts';
import css from './Sheet.module.css';
import { enableSwipeToClose } from './swipeToClose.ts';

interface SheetProps {
  readonly onPulled: () => void;
  readonly children: ReactNode;
}

function Sheet({ onPulled, children }: SheetProps) {
  const element = useRef<HTMLDivElement>(null);
  const close = useEffectEvent(onPulled);
  useEffect(() => enableSwipeToClose(element.current!, close), []);
  return (
    <div ref={element} className={css.content}>
      <div className={css.handle} />
      {children}
    </div>
  );
}

/**
 * Opens a sheet from below, for choices about the visible page:
 *
 *     const level = await openSheet<Level>(({ close }) => <Levels onChosen={close} />, { label }).result;
 *
 * A swipe down, a tap beside it, Back and Escape close it. Content that changes must be in a
 * component, because the sheet doesn't re-render with the page.
 */
export const openSheet = <Result = undefined,>(
  render: (controls: DialogControls<Result>) => ReactNode,
  { className = '', ...options }: Omit<DialogOptions, 'place'>,
) =>
  openDialog<Result>(
    (controls) => (
      <Sheet onPulled={() => !controls.isBusy && controls.close()}>{render(controls)}</Sheet>
    ),
    { ...options, className: `${css.sheet} ${className}` },
  );
