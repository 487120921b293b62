import type { PointerEvent } from 'react';
import { useEffect, useRef, useState } from 'react';
import { focusOn } from '#design/focus/focusOn.ts';
import { scrollBehavior } from '#design/motion/reducedMotion.ts';
import { lightImpactHaptic, selectionClickHaptic } from '#host/haptics.ts';
import { socialTexts } from '#l10n/social.ts';
import type { ReactionType } from '#models/social/feed.ts';
import { useBackHandler } from '#navigation/backHandlers.ts';
import { hoveredReaction, isBesidePanel } from './hoveredReaction.ts';

const HOLD_MS = 400;

interface Panel {
  readonly hovered?: ReactionType | undefined;
  readonly instruction: string;
}

/**
 * Opens a panel of reactions after a long press. The member drags to a reaction and releases it
 * there, or releases the button immediately and then taps a reaction.
 */
export function useReactionPanel(onChosen: (type: ReactionType) => void) {
  const row = useRef<HTMLDivElement>(null);
  const icons = useRef<HTMLDivElement>(null);
  const timer = useRef(0);
  const press = useRef({ isHeld: false, hasMoved: false });
  const [panel, show] = useState<Panel>();
  useEffect(() => () => clearTimeout(timer.current), []);

  const open = (instruction: string) => {
    clearTimeout(timer.current);
    lightImpactHaptic();
    show({ instruction });
  };
  const close = () => {
    const button = row.current!.querySelector('button')!;
    if (row.current!.contains(document.activeElement)) focusOn(button);
    show(undefined);
  };
  const isOpen = panel !== undefined;
  useBackHandler(close, isOpen);
  useEffect(() => {
    if (!isOpen) return;
    icons.current!.scrollIntoView({ block: 'nearest', behavior: scrollBehavior() });
    const leave = ({ key }: KeyboardEvent) => key === 'Escape' && close();
    addEventListener('keydown', leave);
    return () => removeEventListener('keydown', leave);
  }, [isOpen]);
  const choose = (type: ReactionType | undefined) => {
    close();
    if (type) onChosen(type);
  };

  const begin = (event: PointerEvent<HTMLElement>) => {
    press.current = { isHeld: false, hasMoved: false };
    if (!event.isPrimary || event.button > 0) return;
    const { currentTarget, pointerId } = event;
    timer.current = window.setTimeout(() => {
      press.current.isHeld = true;
      currentTarget.setPointerCapture(pointerId);
      open(socialTexts.reactionPanelInstructions);
    }, HOLD_MS);
  };
  const move = ({ clientX, clientY }: PointerEvent) => {
    if (!panel || !press.current.isHeld) return;
    const { top, height } = row.current!.getBoundingClientRect();
    const x = clientX - icons.current!.getBoundingClientRect().left;
    const finger = { x, above: top - clientY };
    if (isBesidePanel(finger, height)) return show({ instruction: socialTexts.releaseToCancel });
    const hovered = hoveredReaction(finger, panel.hovered);
    if (hovered !== panel.hovered) selectionClickHaptic();
    if (hovered) press.current.hasMoved = true;
    show({ hovered, instruction: socialTexts.reactionPanelInstructions });
  };
  const end = () => {
    clearTimeout(timer.current);
    if (!panel || !press.current.isHeld) return;
    if (press.current.hasMoved) choose(panel.hovered);
    else show({ instruction: socialTexts.tapReaction });
  };

  return {
    /** Undefined while the panel is closed. */
    panel,
    row,
    icons,
    choose,
    /** True if the current press is a long one. */
    wasHeld: () => press.current.isHeld,
    button: {
      onPointerDown: begin,
      onPointerMove: move,
      onPointerUp: end,
      onPointerCancel: () => {
        clearTimeout(timer.current);
        close();
      },
      // Opens the panel for mouse and keyboard users. Some browsers also fire this event after a
      // long press.
      onContextMenu: (event: { preventDefault: () => void }) => {
        event.preventDefault();
        if (!panel) open(socialTexts.tapReaction);
      },
    },
    /**
     * Props of the element that covers the rest of the row. Some browsers end a long press with a
     * click on it.
     */
    beside: {
      onPointerDown: () => (press.current.isHeld = false),
      onTap: () => {
        if (!press.current.isHeld) close();
      },
    },
  };
}
