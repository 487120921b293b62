/*
 * Draws the content of a dialog from its spec and runs the actions of its buttons. A tap on a
 * button, or Enter in the text field for the first button, hands the typed text to the action; its
 * outcome closes the dialog, keeps it open or shows an error. While a promise is pending, `isBusy`
 * hides the content behind a spinner. The content stays mounted meanwhile, so the typed text
 * survives a failed attempt.
 */
import { useRef, useState } from 'react';
import { reportNonServerError } from '#api/request/reportFailure.ts';
import { basicTexts } from '#l10n/basic.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import { AppButton } from '../buttons/AppButton.tsx';
import { CloseAction } from '../buttons/HeaderAction.tsx';
import { AppTextField } from '../fields/AppTextField.tsx';
import type { TextBox } from '../fields/textFilters.ts';
import { LoadingSpinner } from '../figures/LoadingSpinner.tsx';
import { focusOn } from '../focus/focusOn.ts';
import { useEffectWhen, useOnMount } from '../hooks/useEffectWhen.ts';
import { FittedText } from '../text/FittedText.tsx';
import { HighlightedMessage } from '../text/HighlightedMessage.tsx';
import css from './AppModal.module.css';
import type { AppModalSpec, ModalButton, ModalNames } from './AppModalSpec.ts';
import { keepOpen, modalNameOf } from './AppModalSpec.ts';
import type { DialogControls } from './openDialog.ts';

interface AppModalProps<Result> extends DialogControls<Result> {
  readonly spec: AppModalSpec<Result>;
}

function useViewedReport(spec: ModalNames): void {
  useOnMount(() => {
    // With neither a name, a title nor a message the name is an empty string, and nothing is
    // logged. The properties are spread last, so a `modalName` among them would win.
    const modalName = modalNameOf(spec);
    const { event = 'modalViewed', properties } = spec.viewed ?? {};
    if (modalName) logAnalyticsEvent(event, { modalName, ...properties });
  });
}

/**
 * Focuses the text field. Without a field, focuses a button without an action, because the member
 * may press Enter too soon.
 */
function useFirstFocus(buttons: readonly ModalButton<unknown>[], isBusy: boolean) {
  const field = useRef<TextBox>(null);
  const actions = useRef<HTMLDivElement>(null);
  // Hidden elements can't take the focus, so this waits until the dialog isn't busy. After a
  // failed action the focus thus returns to the field.
  useEffectWhen(!isBusy, () => {
    // For "Delete" with an action and "Keep" without one, this is 1, so "Keep" gets the focus. If
    // all buttons have actions, -1 becomes 0, the first button. The index fits `children` because
    // the buttons are rendered in the same order, one element for each.
    const harmless = buttons.findIndex(({ action }) => !action);
    const button = actions.current?.children[Math.max(harmless, 0)] as HTMLElement | undefined;
    focusOn(field.current ?? button);
  });
  return { field, actions };
}

export function AppModal<Result>({ spec, close, isBusy, setBusy }: AppModalProps<Result>) {
  const { title, message, highlight, body, input, buttons = [], onDoNotShowAgain } = spec;
  const { initialText = '', problemOf, ...field } = input ?? {};
  // Read at the first render only: a later change of `initialText` doesn't replace what has been
  // typed.
  const [typed, setTyped] = useState(initialText);
  // A problem blocks the first button at once, but the field shows it only when the text differs
  // from the initial one.
  const problem = problemOf?.(typed);
  // Spaces alone don't count as a text, yet the action receives the text untrimmed. The other
  // buttons ignore this, so that one can still cancel with an empty field.
  const isReady = !input || (typed.trim() !== '' && !problem);
  const [hasFailed, setFailed] = useState(false);
  const first = useFirstFocus(buttons, isBusy);
  useViewedReport(spec);

  const run = async ({ action }: ModalButton<Result>) => {
    setFailed(false);
    try {
      const pending = action?.(typed);
      // An action that returns a plain value doesn't show the spinner. A button without an action
      // closes the dialog with undefined.
      if (pending instanceof Promise) setBusy(true);
      const result = await pending;
      // Leaves without resetting the busy state, so the content doesn't come back while the dialog
      // closes.
      if (result !== keepOpen) return close(result);
    } catch (error) {
      reportNonServerError(error);
      setFailed(true);
    }
    // Reached after `keepOpen` or a failure, when the member has to be able to use the dialog
    // again.
    setBusy(false);
  };
  // Enter must follow the same rule as the button, which has no `onTap` until the text is ready.
  const runFirst = () => isReady && buttons[0] && void run(buttons[0]);

  const looks = [css.modal];
  if (buttons.length > 0) looks.push(css.withButtons);
  if (onDoNotShowAgain) looks.push(css.withCheckbox);
  if (spec.showCloseButton) looks.push(css.withClose);
  if (spec.stretchButtons) looks.push(css.stretched);
  return (
    <>
      {isBusy && (
        <div className={css.busy}>
          <LoadingSpinner />
        </div>
      )}
      <div className={looks.join(' ')} hidden={isBusy} data-testid={spec.testKey}>
        {title && (
          <h2 className={css.title}>
            <FittedText lines={4} smallest={12}>
              {title}
            </FittedText>
          </h2>
        )}
        {body}
        {message && <HighlightedMessage text={message} highlight={highlight} />}
        {input && (
          <div className={css.input}>
            <AppTextField
              {...field}
              ref={first.field}
              value={typed}
              onChange={setTyped}
              errorText={typed === initialText ? undefined : problem}
              onSubmitted={runFirst}
            />
          </div>
        )}
        {hasFailed && (
          <p role="alert" className={css.failure}>
            {basicTexts.genericErrorMessage}
          </p>
        )}
        {buttons.length > 0 && (
          <div ref={first.actions} className={css.buttons}>
            {buttons.map((button, index) => (
              <AppButton
                key={button.label}
                label={button.label}
                kind={button.kind ?? (index === 0 ? 'primary' : 'secondary')}
                onTap={index === 0 && !isReady ? undefined : () => void run(button)}
                cta={{
                  buttonText: button.analyticsText ?? button.label,
                  modalTitle: 'WexalDialog',
                }}
                testKey={button.testKey}
              />
            ))}
          </div>
        )}
        {onDoNotShowAgain && (
          <label className={css.again}>
            <input type="checkbox" onChange={({ target }) => onDoNotShowAgain(target.checked)} />
            {basicTexts.doNotShowMeAgain}
          </label>
        )}
        {spec.showCloseButton && (
          <div className={css.close}>
            <CloseAction onTap={close} />
          </div>
        )}
      </div>
    </>
  );
}
