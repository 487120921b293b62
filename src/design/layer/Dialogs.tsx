import type { MouseEvent } from 'react';
import { useLayoutEffect, useRef } from 'react';
import { useBackHandler } from '#navigation/backHandlers.ts';
import { useStack } from '#navigation/currentStack.ts';
import { TapShield } from '../buttons/TapShield.tsx';
import { Coverable } from '../screen/Coverable.tsx';
import css from './Dialogs.module.css';
import { onClickOutside } from './onClickOutside.ts';
import type { OpenDialog } from './openDialog.ts';
import { isDialogShown, removeDialog, useDialogs } from './openDialog.ts';

const keepFocus = (event: MouseEvent): void => event.preventDefault();

interface DialogProps extends OpenDialog {
  readonly isShown: boolean;
}

function Dialog({ id, render, close, setBusy, isClosed, isShown, ...options }: DialogProps) {
  const { label, isBusy = false, barrierDismissible = true, className = '', place } = options;
  const element = useRef<HTMLDialogElement>(null);
  // A dialog that waits on a covered page isn't on top. A closed one stays on top until it has
  // faded out.
  const isOnTop = isShown || (isClosed && options.leftAt === undefined);

  useLayoutEffect(() => {
    const dialog = element.current!;
    if (isShown) {
      dialog.showModal();
      return place?.(dialog);
    }
    dialog.close();
    if (!isClosed) return undefined;
    const fading = dialog.getAnimations().map(({ finished }) => finished);
    void Promise.allSettled(fading).then(() => removeDialog(id));
    return undefined;
  }, [id, isClosed, isShown, place]);

  useBackHandler(() => !isBusy && close(), isShown);

  return (
    <>
      {isClosed && <div role="presentation" className={css.shield} onMouseDown={keepFocus} />}
      <dialog
        ref={element}
        inert={!isShown}
        aria-hidden={!isShown}
        aria-label={label}
        closedby={isBusy ? 'none' : 'closerequest'}
        onCancel={(event) => isBusy && event.preventDefault()} // for browsers without `closedby`
        onClose={() => isShown && close()}
        {...onClickOutside(() => barrierDismissible && !isBusy && close())}
        className={`${css.dialog} ${place ? '' : css.darkening} ${className}`}
      >
        <Coverable isOnTop={isOnTop}>{render({ close, isBusy, setBusy })}</Coverable>
        <TapShield />
      </dialog>
    </>
  );
}

/** Shows all open dialogs. The app renders it once, outside of its pages. */
export function Dialogs() {
  useStack(); // re-renders when the page changes, because some dialogs belong to a covered page
  return useDialogs().map((dialog) => (
    <Dialog key={dialog.id} {...dialog} isShown={isDialogShown(dialog)} />
  ));
}
