import type { ReactNode } from 'react';
import css from './ClipNotice.module.css';

interface ClipNoticeProps {
  readonly title: string;
  readonly text: string;
  /** A button for the next step. */
  readonly children?: ReactNode;
}

/** A message in place of clips. */
export const ClipNotice = ({ title, text, children }: ClipNoticeProps) => (
  <section className={css.notice}>
    <h2 className={css.title}>{title}</h2>
    <p className={css.text}>{text}</p>
    {children}
  </section>
);
