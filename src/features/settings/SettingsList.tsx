import type { ComponentProps, ReactNode } from 'react';
import type { ListRowProps } from '#design/rows/ListRow.tsx';
import { ListRow } from '#design/rows/ListRow.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import css from './SettingsList.module.css';

export interface SettingsRow extends ListRowProps {
  /** Also tells the rows apart. */
  readonly testKey: string;
  /** Pale, and no longer to be tapped. */
  readonly isDisabled?: boolean;
}

const SettingsListItem = ({ isDisabled = false, onTap, ...row }: SettingsRow) => (
  <li className={isDisabled ? css.disabled : undefined}>
    <ListRow {...row} onTap={isDisabled ? undefined : onTap} />
  </li>
);

interface SettingsListProps extends ComponentProps<typeof PageScaffold> {
  /** Those that don't concern the member are false. */
  readonly rows: readonly (SettingsRow | false)[];
  /** Above the rows. */
  readonly children?: ReactNode;
}

/** A page of rows that lead on. */
export const SettingsList = ({ rows, children, ...page }: SettingsListProps) => (
  <PageScaffold {...page} edgeToEdge>
    {children}
    <ul className={css.rows}>
      {rows.map((row) => row && <SettingsListItem key={row.testKey} {...row} />)}
    </ul>
  </PageScaffold>
);
