/*
 * Renders one row of a sample page, in which a tap shows a ripple and does nothing more. The
 * chevron appears only if `value` is undefined, so passing null leaves that place empty.
 */
import { ChevronRight } from 'lucide';
import type { ReactNode } from 'react';
import { Tappable } from '#design/buttons/Tappable.tsx';
import { Icon } from '#design/images/Icon.tsx';
import css from './Sample.module.css';

interface SampleRowProps {
  readonly title: string;
  readonly facts?: string;
  readonly value?: ReactNode;
}

export const SampleRow = ({
  title,
  facts,
  value = <Icon of={ChevronRight} size={16} />,
}: SampleRowProps) => (
  <Tappable feedback="ripple" className={css.row} onTap={() => {}}>
    <span className={css.texts}>
      {title}
      {facts && <span className={css.facts}>{facts}</span>}
    </span>
    {value}
  </Tappable>
);
