import type { IconNode } from 'lucide';
import { createElement } from 'react';

interface IconProps {
  /** Its shapes: `<Icon of={ArrowRight} />`. */
  readonly of: IconNode;
  /** Of its sides, in pixels. */
  readonly size?: number | undefined;
  readonly className?: string | undefined;
  /** What it says; without it, the words beside it say all. */
  readonly label?: string | undefined;
  readonly testKey?: string | undefined;
}

/** A small drawing of lines in the colour of the text. */
export const Icon = ({ of: shapes, size = 24, className, label, testKey }: IconProps) => (
  <svg
    viewBox="0 0 24 24"
    width={size}
    height={size}
    fill="none"
    stroke="currentColor"
    strokeWidth={2}
    strokeLinecap="round"
    strokeLinejoin="round"
    className={className}
    data-testid={testKey}
    {...(label === undefined ? { 'aria-hidden': true } : { role: 'img', 'aria-label': label })}
  >
    {shapes.map(([tag, attributes], at) => createElement(tag, { key: at, ...attributes }))}
  </svg>
);
