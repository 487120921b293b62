import type { ReactElement } from 'react';
import type { ActivityGroup } from './activityGroups.ts';
import css from './ActivitySection.module.css';

interface ActivitySectionProps<Item> {
  readonly group: ActivityGroup<Item>;
  /** True if there are several sections. */
  readonly hasTitle: boolean;
  readonly children: (item: Item) => ReactElement;
}

/**
 * Lists the workouts of a week or a day. The heading stays at the top while the section is visible.
 */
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
