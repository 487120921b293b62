import type { ReactElement } from 'react';
import type { ActivityGroup } from './activityGroups.ts';
import css from './ActivitySection.module.css';

interface ActivitySectionProps<Item> {
  readonly group: ActivityGroup<Item>;
  /** There are others. */
  readonly hasTitle: boolean;
  readonly children: (item: Item) => ReactElement;
}

/** What was done in a week or a day, below a heading that stays as long as any of it is in sight. */
export const ActivitySection = <Item,>({
  group,
  hasTitle,
  children,
}: ActivitySectionProps<Item>) => {
  const rows = group.items.map(children);
  return (
    <section aria-label={group.title}>
      {hasTitle && <h2 className={css.title}>{group.title}</h2>}
      <ul className={css.rows}>
        {rows.map((row) => (
          <li key={row.key}>{row}</li>
        ))}
      </ul>
    </section>
  );
};
