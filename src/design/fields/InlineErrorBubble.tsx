import { useState } from 'react';
import css from './InlineErrorBubble.module.css';

interface InlineErrorBubbleProps {
  /** Undefined hides the bubble. */
  readonly message: string | undefined;
}

/** An error message about the element below it. Covers the content above that element. */
export function InlineErrorBubble({ message }: InlineErrorBubbleProps) {
  const [last, setLast] = useState(message);
  if (message && message !== last) setLast(message);
  return (
    <div role="alert" className={css.place}>
      <p className={css.bubble} hidden={!message}>
        {last}
      </p>
    </div>
  );
}
