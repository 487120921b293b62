import { ArrowLeft, X } from 'lucide';
import type { ReactNode, Ref } from 'react';
import { createContext, useContext, useState } from 'react';
import { basicTexts } from '#l10n/basic.ts';
import { currentStack } from '#navigation/currentStack.ts';
import { goBack } from '#navigation/navigator.ts';
import { PageContext } from '#navigation/pageContext.ts';
import { pagesAbove } from '#navigation/stack.ts';
import { isFullScreen } from '#navigation/transitions.ts';
import { Icon } from '../images/Icon.tsx';
import css from './HeaderAction.module.css';
import { Tappable } from './Tappable.tsx';

interface HeaderActionProps {
  readonly label: string;
  readonly onTap?: (() => void) | undefined;
  /** An icon. */
  readonly children: ReactNode;
  readonly testKey?: string | undefined;
  /** Shows a circle behind the icon, for actions on top of an image or a map. */
  readonly hasBackdrop?: boolean | undefined;
  readonly ref?: Ref<HTMLButtonElement> | undefined;
}

/** An icon button in a title bar. */
export const HeaderAction = ({
  label,
  onTap,
  children,
  testKey,
  hasBackdrop = false,
  ref,
}: HeaderActionProps) => (
  <Tappable
    ref={ref}
    feedback="ripple"
    label={label}
    onTap={onTap}
    testKey={testKey ?? `e2e:${label.toLowerCase().replaceAll(' ', '')}-action`}
    className={`${css.action} ${hasBackdrop ? css.backdrop : ''}`}
  >
    {children}
  </Tappable>
);

/** The title of the surrounding title bar. */
export const BarTitle = createContext<string | undefined>(undefined);

interface HeaderTextActionProps {
  readonly label: string;
  /** If undefined, the action is disabled. */
  readonly onTap?: (() => void) | undefined;
  readonly testKey?: string | undefined;
}

/** A text button in a title bar, such as "Save". */
export const HeaderTextAction = ({
  label,
  onTap,
  testKey = `e2e:${label}-action`,
}: HeaderTextActionProps) => (
  <Tappable
    onTap={onTap}
    cta={{ buttonText: label, screenTitle: useContext(BarTitle) }}
    testKey={testKey}
    className={css.textAction}
  >
    {label}
  </Tappable>
);

interface LeavingProps {
  /** Defaults to the same action as the member's Back. */
  readonly onTap?: (() => void) | undefined;
}

interface ClosingProps extends LeavingProps, Pick<HeaderActionProps, 'hasBackdrop' | 'testKey'> {}

/** Ignores taps during the exit animation of the page, because they would close the page below. */
function useLeaving(leave: () => void) {
  const { isClosing } = useContext(PageContext);
  return () => !isClosing && leave();
}

export const BackAction = ({ onTap = goBack }: LeavingProps) => (
  <HeaderAction label={basicTexts.back} onTap={useLeaving(onTap)}>
    <Icon of={ArrowLeft} />
  </HeaderAction>
);

export const CloseAction = ({ onTap = goBack, ...look }: ClosingProps) => (
  <HeaderAction label={basicTexts.close} onTap={useLeaving(onTap)} {...look}>
    <Icon of={X} />
  </HeaderAction>
);

/** A back button, or a close button on full-screen pages. The first page has none. */
export function LeavePageAction({ closeKey }: { readonly closeKey?: string }) {
  const { place } = useContext(PageContext);
  // Read only once, because the page leaves the stack before its exit animation ends.
  const [page] = useState(() => pagesAbove(currentStack()).find(({ id }) => id === place));
  if (!page) return undefined;
  return isFullScreen(page) ? <CloseAction testKey={closeKey} /> : <BackAction />;
}
