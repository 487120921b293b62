import { ChevronDown } from 'lucide';
import type { ReactNode } from 'react';
import { useEffect, useRef, useState } from 'react';
import { Tappable } from '#design/buttons/Tappable.tsx';
import { Icon } from '#design/images/Icon.tsx';
import css from './PinnedChoices.module.css';

interface PinnedChoice {
  readonly name: string;
  /** What is chosen. */
  readonly value: string;
  readonly control: ReactNode;
}

/** Keeps choices in reach below the title bar. One at a time unfolds, until the member taps elsewhere. */
export function PinnedChoices({ choices }: { readonly choices: readonly PinnedChoice[] }) {
  const [openName, setOpenName] = useState<string>();
  const open = choices.find(({ name }) => name === openName);
  if (openName !== undefined && !open) setOpenName(undefined);
  const place = useRef<HTMLDivElement>(null);
  const isOpen = open !== undefined;
  useEffect(() => {
    if (!isOpen) return undefined;
    const close = ({ target }: Event) =>
      place.current?.contains(target as Node) || setOpenName(undefined);
    document.addEventListener('pointerdown', close);
    return () => document.removeEventListener('pointerdown', close);
  }, [isOpen]);
  return (
    <div ref={place} className={css.place}>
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
      {open && <div className={css.body}>{open.control}</div>}
    </div>
  );
}
