import type { ReactNode } from 'react';
import { basicTexts } from '#l10n/basic.ts';
import type { AnalyticsEventName } from '#models/telemetry/eventNames.ts';
import type { AppButtonKind } from '../buttons/AppButton.tsx';
import type { AppTextFieldProps } from '../fields/AppTextField.tsx';

/** What an action returns if the dialog shall stay open. */
export const stayOpen = Symbol('stayOpen');
type StayOpen = typeof stayOpen;

export interface ModalButton<Result> {
  readonly label: string;
  /** The first is 'primary' and the others are 'secondary', unless given. */
  readonly kind?: AppButtonKind | undefined;
  /** Gives the dialog's result; until it does, the dialog shows a spinner. It gets the typed text. */
  readonly action?: ((typed: string) => Result | StayOpen | Promise<Result | StayOpen>) | undefined;
  /** What analytics call the button, in place of its label. */
  readonly analyticsText?: string | undefined;
  readonly testKey?: string | undefined;
}

/** A text to type. Until there is one, and nothing against it, the first button is disabled. */
interface ModalInput extends Omit<AppTextFieldProps, 'value' | 'onChange' | 'errorText'> {
  readonly initialText?: string | undefined;
  readonly problemOf?: (text: string) => string | undefined;
}

export interface AppModalSpec<Result> {
  readonly title?: string | undefined;
  readonly message?: string | undefined;
  /** A phrase of the message that stands out. */
  readonly highlight?: string | undefined;
  /** Stands between title and message. */
  readonly body?: ReactNode;
  readonly input?: ModalInput | undefined;
  readonly buttons?: readonly ModalButton<Result>[] | undefined;
  readonly stretchButtons?: boolean | undefined;
  readonly showCloseButton?: boolean | undefined;
  /** Offers "Do not show me again.", and hears of each change. */
  readonly onDoNotShowAgain?: ((isChosen: boolean) => void) | undefined;
  /** Whether a tap beside the dialog closes it, as Back and Escape always do. */
  readonly barrierDismissible?: boolean | undefined;
  /** How analytics count the dialog; else as a viewed one, by its title. */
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

/** What analytics call a dialog. Errors all have the same title: their message tells them apart. */
export function modalNameOf({ title, message, viewed }: ModalNames): string {
  if (viewed?.modalName) return viewed.modalName;
  const needsMessage = !title || title === basicTexts.error;
  const parts = [title?.replace(/(?:_|[^\w\s])+/g, ''), needsMessage && message];
  return parts.filter(Boolean).join(' - ');
}
