import { ChevronDown } from 'lucide';
import type { ReactNode } from 'react';
import { useState } from 'react';
import { Tappable } from '#design/buttons/Tappable.tsx';
import { Icon } from '#design/images/Icon.tsx';
import css from './PinnedChoices.module.css';

interface PinnedChoice {
  readonly name: string;
  /** What is chosen. */
  readonly value: string;
  readonly control: ReactNode;
}

/** Keeps choices in reach below the title bar. One at a time unfolds. */
export function PinnedChoices({ choices }: { readonly choices: readonly PinnedChoice[] }) {
  const [openName, setOpenName] = useState<string>();
  const open = choices.find(({ name }) => name === openName);
  return (
    <div className={css.place}>
      <div className={`${css.panel} ${open ? css.open : ''}`}>
        <div className={css.cells}>
          {choices.map(({ name, value }) => (
            <Tappable
              key={name}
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
    </div>
  );
}
