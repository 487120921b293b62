import css from './SetUpDrawings.module.css';

/**
 * Shows the setup from above: the trainer on the wall, the member in front of it, and the phone at
 * the side.
 */
export const PhoneBesideTrainer = () => (
  <svg viewBox="14 0 200 150" aria-hidden className={css.drawing}>
    <path d="M30 14H198" />
    <path d="M56 14h44v10H56zM62 24 50 44M94 24 106 44" className={css.face} />
    <path d="M172 92 78 62V122Z" className={css.view} />
    <path d="M60 92H96" className={css.shoulders} />
    <circle cx="78" cy="90" r="9" className={css.head} />
    <path d="M172 78v28" className={css.phone} />
  </svg>
);

/** Shows an upright phone that films the whole member from the side. */
export const PhoneSeesMember = () => (
  <svg viewBox="0 0 200 150" aria-hidden className={css.drawing}>
    <rect x="62" y="5" width="76" height="140" rx="9" className={css.face} />
    <path d="M72 32V20H84M116 20H128V32M128 118V130H116M84 130H72V118" className={css.phone} />
    <g className={css.person}>
      <circle cx="102" cy="36" r="6" />
      <path d="M100 52V76" strokeWidth="12" />
      <path d="M100 80V120H94" strokeWidth="7" />
      <path d="M100 52 92 66 80 62" strokeWidth="6" className={css.arm} />
    </g>
  </svg>
);
