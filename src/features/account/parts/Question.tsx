import type { ReactNode } from 'react';
import css from './Question.module.css';

interface QuestionProps {
  readonly text: string;
  readonly error?: string | undefined;
  /** True for the current question. The others are outside the viewport and can't be focused. */
  readonly isAsked: boolean;
  readonly children: ReactNode;
}

/** One of several questions that slide through the page, with its field. */
export const Question = ({ text, error, isAsked, children }: QuestionProps) => (
  <section className={css.question} inert={!isAsked}>
    <h2 className={css.text}>{text}</h2>
    <p role="alert" className={css.error}>
      {error}
    </p>
    {children}
  </section>
);
