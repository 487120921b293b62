/*
 * Lays out an explanatory page from a title and a list of sections, in the order given. The title
 * appears in the content with its line breaks, while the scaffold gets it with the first one
 * replaced by a space.
 */
import type { IconNode } from 'lucide';
import type { ReactNode } from 'react';
import { Icon } from '#design/images/Icon.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import css from './InfoSheet.module.css';

interface InfoSheetSection {
  readonly title?: string;
  /**
   * Part of the heading, so it doesn't appear in a section without a title.
   */
  readonly icon?: IconNode;
  /**
   * Also the React key, so it must be unique within a page.
   */
  readonly text: string;
  readonly link?: ReactNode;
}

interface InfoSheetProps {
  /** Can contain line breaks. */
  readonly title: string;
  readonly sections: readonly InfoSheetSection[];
  readonly testKey: string;
}

/** A page that explains the settings of a movement. */
export const InfoSheet = ({ title, sections, testKey }: InfoSheetProps) => (
  <PageScaffold title={title.replace('\n', ' ')} isTitleInContent testKey={testKey}>
    <h2 className={css.title}>{title}</h2>
    {sections.map(({ title: heading, icon, text, link }) => (
      <section key={text} className={css.section}>
        {heading !== undefined && (
          <h3 className={css.heading}>
            {icon && <Icon of={icon} size={28} />}
            {heading}
          </h3>
        )}
        <p className={css.text}>{text}</p>
        {link}
      </section>
    ))}
  </PageScaffold>
);
