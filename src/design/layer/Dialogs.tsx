import type { MouseEvent } from 'react';
import { useLayoutEffect, useRef } from 'react';
import { useBackHandler } from '#navigation/backHandlers.ts';
import css from './Dialogs.module.css';
import { onTapBeside } from './onTapBeside.ts';
import type { OpenDialog } from './openDialog.ts';
import { removeDialog, useDialogs } from './openDialog.ts';

const keepFocus = (event: MouseEvent): void => event.preventDefault();

function Dialog({ id, draw, close, setBusy, isClosed, ...options }: OpenDialog) {
  const { label, isBusy = false, barrierDismissible = true, className = '', place } = options;
  const element = useRef<HTMLDialogElement>(null);

  useLayoutEffect(() => {
    const dialog = element.current!;
    if (!isClosed) {
      dialog.showModal();
      return place?.(dialog);
    }
    dialog.close();
    const fading = dialog.getAnimations().map(({ finished }) => finished);
    void Promise.allSettled(fading).then(() => removeDialog(id));
    return undefined;
  }, [id, isClosed, place]);

  useBackHandler(() => !isBusy && close(), !isClosed);

  return (
    <>
      {isClosed && <div role="presentation" className={css.shield} onMouseDown={keepFocus} />}
      <dialog
        ref={element}
        inert={isClosed}
        aria-hidden={isClosed}
        aria-label={label}
        closedby={isBusy ? 'none' : 'closerequest'}
        onCancel={(event) => isBusy && event.preventDefault()} // for browsers without `closedby`
        onClose={() => close()}
        {...onTapBeside(() => barrierDismissible && !isBusy && close())}
        className={`${css.dialog} ${className}`}
      >
        {draw({ close, isBusy, setBusy })}
      </dialog>
    </>
  );
}

/** All open dialogs; once in the app, outside its pages. */
export const Dialogs = () => useDialogs().map((dialog) => <Dialog key={dialog.id} {...dialog} />);
