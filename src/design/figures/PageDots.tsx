import css from './PageDots.module.css';

interface PageDotsProps {
  readonly count: number;
  readonly current: number;
}

/** Dots that show the number of pages, and which one is visible. */
export const PageDots = ({ count, current }: PageDotsProps) => (
  <div aria-hidden className={css.dots}>
    {Array.from({ length: count }, (_, index) => (
      <span key={index} className={index === current ? css.current : ''} />
    ))}
  </div>
);
