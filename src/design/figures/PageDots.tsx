import css from './PageDots.module.css';

interface PageDotsProps {
  readonly count: number;
  readonly current: number;
}

/** Tells how many pages there are, and which one is in sight. */
export const PageDots = ({ count, current }: PageDotsProps) => (
  <div aria-hidden className={css.dots}>
    {Array.from({ length: count }, (_, at) => (
      <span key={at} className={at === current ? css.current : ''} />
    ))}
  </div>
);
