import { useState } from 'react';
import css from './FadingNotice.module.css';

interface FadingNoticeProps {
  readonly title?: string | undefined;
  readonly body?: string | undefined;
  readonly isHidden: boolean;
}

/** Shows a message on a dark background. While it fades out, it keeps its last text. */
export function FadingNotice({ title, body, isHidden }: FadingNoticeProps) {
  const [last, setLast] = useState({ title, body });
  const shown = { title: title ?? last.title, body: body ?? last.body };
  if (shown.title !== last.title || shown.body !== last.body) setLast(shown);
  return (
    <div aria-hidden={isHidden} className={`${css.notice} ${isHidden ? css.hidden : ''}`}>
      <h2 className={css.title}>{shown.title}</h2>
      <p className={css.body}>{shown.body}</p>
    </div>
  );
}
