import type { IconNode } from 'lucide';
import { createElement } from 'react';

interface IconProps {
  /** The shapes of the icon: `<Icon of={ArrowRight} />`. */
  readonly of: IconNode;
  /** Width and height in pixels. */
  readonly size?: number | undefined;
  readonly className?: string | undefined;
  /** The name for screen readers. Without it, they skip the icon. */
  readonly label?: string | undefined;
  readonly testKey?: string | undefined;
}

/** A line icon in the color of the text. */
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
    {shapes.map(([tag, attributes], index) => createElement(tag, { key: index, ...attributes }))}
  </svg>
);
