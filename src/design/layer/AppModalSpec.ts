import type { ReactNode } from 'react';
import { basicTexts } from '#l10n/basic.ts';
import type { AnalyticsEventName } from '#models/telemetry/eventNames.ts';
import type { AppButtonKind } from '../buttons/AppButton.tsx';
import type { AppTextFieldProps } from '../fields/AppTextField.tsx';

/** An action returns this to keep the dialog open. */
export const keepOpen = Symbol('keepOpen');
type KeepOpen = typeof keepOpen;

export interface ModalButton<Result> {
  readonly label: string;
  /** Defaults to 'primary' for the first button, and to 'secondary' for the others. */
  readonly kind?: AppButtonKind | undefined;
  /**
   * Called with the text of the input. Returns the result of the dialog, which shows a spinner
   * until then.
   */
  readonly action?: ((typed: string) => Result | KeepOpen | Promise<Result | KeepOpen>) | undefined;
  /** Name of the button in analytics, if it differs from the label. */
  readonly analyticsText?: string | undefined;
  readonly testKey?: string | undefined;
}

/** A text field. The first button is disabled while the text is empty or invalid. */
interface ModalInput extends Omit<AppTextFieldProps, 'value' | 'onChange' | 'errorText'> {
  readonly initialText?: string | undefined;
  readonly problemOf?: (text: string) => string | undefined;
}

export interface AppModalSpec<Result> {
  readonly title?: string | undefined;
  readonly message?: string | undefined;
  /** The phrase of the message that is highlighted. */
  readonly highlight?: string | undefined;
  /** Shown between the title and the message. */
  readonly body?: ReactNode;
  readonly input?: ModalInput | undefined;
  readonly buttons?: readonly ModalButton<Result>[] | undefined;
  readonly stretchButtons?: boolean | undefined;
  readonly showCloseButton?: boolean | undefined;
  /**
   * Called when the member changes the checkbox "Do not show me again.", which is only shown with
   * it.
   */
  readonly onDoNotShowAgain?: ((isChosen: boolean) => void) | undefined;
  /** False if a tap beside the dialog doesn't close it. Back and Escape always do. */
  readonly barrierDismissible?: boolean | undefined;
  /** The analytics event of the dialog. Defaults to `modalViewed` with the title. */
  readonly viewed?:
    | {
        readonly event?: AnalyticsEventName | undefined;
        readonly modalName?: string | undefined;
        readonly properties?: Readonly<Record<string, string>> | undefined;
      }
    | undefined;
  readonly className?: string | undefined;
  readonly testKey?: string | undefined;
}

export type ModalNames = Pick<AppModalSpec<unknown>, 'title' | 'message' | 'viewed'>;

/**
 * Returns the analytics name of a dialog. For errors, it contains the message, because they all
 * have the same title.
 */
export function modalNameOf({ title, message, viewed }: ModalNames): string {
  if (viewed?.modalName) return viewed.modalName;
  const needsMessage = !title || title === basicTexts.error;
  const parts = [title?.replace(/(?:_|[^\w\s])+/g, ''), needsMessage && message];
  return parts.filter(Boolean).join(' - ');
}
