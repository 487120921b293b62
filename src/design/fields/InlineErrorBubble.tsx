import { useState } from 'react';
import css from './InlineErrorBubble.module.css';

interface InlineErrorBubbleProps {
  /** Without it the bubble fades away. */
  readonly message: string | undefined;
}

/** Says what is wrong with the thing below it, over whatever stands above. */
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
