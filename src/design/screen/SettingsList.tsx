import type { ComponentProps, ReactNode } from 'react';
import type { ListRowProps } from '../rows/ListRow.tsx';
import { ListRow } from '../rows/ListRow.tsx';
import { PageScaffold } from './PageScaffold.tsx';
import css from './SettingsList.module.css';

export interface SettingsRow extends ListRowProps {
  /** Key of the row for tests and for React. */
  readonly testKey: string;
  /** Grays the row out and disables the tap. */
  readonly isDisabled?: boolean;
}

const SettingsListItem = ({ isDisabled = false, onTap, ...row }: SettingsRow) => (
  <li className={isDisabled ? css.disabled : undefined}>
    <ListRow {...row} onTap={isDisabled ? undefined : onTap} />
  </li>
);

interface SettingsListProps extends ComponentProps<typeof PageScaffold> {
  /** The rows. `false` entries are left out. */
  readonly rows: readonly (SettingsRow | false)[];
  /** Shown above the rows. */
  readonly children?: ReactNode;
}

/** A settings page with a list of rows. */
export const SettingsList = ({ rows, children, ...page }: SettingsListProps) => (
  <PageScaffold {...page} edgeToEdge>
    {children}
    <ul className={css.rows}>
      {rows.map((row) => row && <SettingsListItem key={row.testKey} {...row} />)}
    </ul>
  </PageScaffold>
);
