import { useId } from 'react';
import { AppSwitch } from '../choices/AppSwitch.tsx';
import type { Choice } from '../choices/Mark.tsx';
import type { ListRowProps } from './ListRow.tsx';
import { ListRow } from './ListRow.tsx';
import css from './SwitchRow.module.css';

interface SwitchRowProps
  extends Choice, Pick<ListRowProps, 'title' | 'facts' | 'leading' | 'size' | 'children'> {}

/** A setting that is on or off. Get its `value` and `onChange` from `useOptimisticValue`. */
export function SwitchRow({ value, onChange, testKey, ...row }: SwitchRowProps) {
  const id = useId();
  const toggle = <AppSwitch id={id} value={value} onChange={onChange} testKey={testKey} />;
  return (
    <label htmlFor={id} className={css.row}>
      <ListRow {...row} trailing={toggle} />
    </label>
  );
}
