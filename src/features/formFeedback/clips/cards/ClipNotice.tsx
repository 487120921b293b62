import type { ReactNode } from 'react';
import css from './ClipNotice.module.css';

interface ClipNoticeProps {
  readonly title: string;
  readonly text: string;
  /** A button that leads on. */
  readonly children?: ReactNode;
}

/** Says in the place of clips what there is to know of them. */
export const ClipNotice = ({ title, text, children }: ClipNoticeProps) => (
  <section className={css.notice}>
    <h2 className={css.title}>{title}</h2>
    <p className={css.text}>{text}</p>
    {children}
  </section>
);
