/*
 * Shows a row of cells with the name and value of each choice, and below it the control of the
 * open one. State holds just the name of the open choice, so its control is taken from the current
 * `choices` on each render. A tap on a cell opens or closes it, and a press outside the element
 * closes it too. When the body appears, its ref callback scrolls the page if the bottom is hidden.
 */
import { ChevronDown } from 'lucide';
import type { ReactNode } from 'react';
import { useEffect, useRef, useState } from 'react';
import { Tappable } from '#design/buttons/Tappable.tsx';
import { Icon } from '#design/images/Icon.tsx';
import { scrollBehavior } from '#design/motion/reducedMotion.ts';
import { scrollParentOf } from '#design/screen/scrollParentOf.ts';
import css from './PinnedChoices.module.css';

interface PinnedChoice {
  readonly name: string;
  /** Text of the selected option. */
  readonly value: string;
  readonly control: ReactNode;
}

/**
 * Scrolls the page until the open choice is completely above the bottom bar. `scrollIntoView` has
 * no effect on sticky elements.
 */
function bringInSight(body: HTMLElement | null): void {
  // React calls a ref callback with null when the element is removed.
  if (!body) return;
  const page = scrollParentOf(body);
  // The computed padding can be `auto`, which parses to NaN and then counts as 0.
  const bottom = parseFloat(getComputedStyle(page).scrollPaddingBottom) || 0;
  // If the body ends at 700, the page at 720 and the padding is 80, then 700 + 80 - 720 = 60
  // pixels are hidden.
  const hidden = body.getBoundingClientRect().bottom + bottom - page.getBoundingClientRect().bottom;
  if (hidden > 0) page.scrollBy({ top: hidden, behavior: scrollBehavior() });
}

/**
 * Keeps controls within reach below the title bar. Only one is open at a time. A tap outside closes
 * it.
 */
export function PinnedChoices({ choices }: { readonly choices: readonly PinnedChoice[] }) {
  const [openName, setOpenName] = useState<string>();
  const open = choices.find(({ name }) => name === openName);
  // Forgets a choice that is no longer offered, so that it doesn't open by itself if it comes
  // back. Setting state while rendering doesn't loop here, because the name is undefined in the
  // next pass.
  if (openName !== undefined && !open) setOpenName(undefined);
  const element = useRef<HTMLDivElement>(null);
  const isOpen = open !== undefined;
  useEffect(() => {
    if (!isOpen) return undefined;
    // Presses on the cells are inside the element and are left to `onTap`. If they closed the
    // choice here, the tap that follows would open it again.
    const close = ({ target }: Event) =>
      element.current?.contains(target as Node) || setOpenName(undefined);
    document.addEventListener('pointerdown', close);
    return () => document.removeEventListener('pointerdown', close);
  }, [isOpen]);
  return (
    <div ref={element} className={css.place}>
      <div className={css.cells}>
        {choices.map(({ name, value }) => (
          <Tappable
            key={name}
            label={`${name}: ${value}`}
            aria-expanded={name === openName}
            className={css.cell}
            onTap={() => setOpenName(name === openName ? undefined : name)}
          >
            <span className={css.name}>{name}</span>
            <span className={css.value}>
              {value} <Icon of={ChevronDown} size={16} className={css.chevron} />
            </span>
          </Tappable>
        ))}
      </div>
      {open && (
        <div ref={bringInSight} className={css.body}>
          {open.control}
        </div>
      )}
    </div>
  );
}
