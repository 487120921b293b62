import css from './ReferPicture.module.css';

/** Drawing of a person with one raised arm. */
const Friend = () => (
  <>
    <circle cx="0" cy="-92" r="7" fill="currentColor" stroke="none" />
    <path d="M0-76V-46" strokeWidth="13" />
    <path d="M0-77 14-92 24-108M0-77-9-60-6-44M-2-44-8-22-9 0M2-44 8-22 9 0" strokeWidth="7" />
  </>
);

/** Drawing of two friends next to the trainer. */
export const ReferPicture = () => (
  <svg viewBox="0 0 375 256" aria-hidden className={css.picture}>
    <defs>
      <linearGradient id="refer-ground" x2="1" y2="1">
        <stop offset=".2" stopColor="hsl(147 40% 40%)" />
        <stop offset=".9" stopColor="hsl(187 45% 16%)" />
      </linearGradient>
    </defs>
    <rect width="375" height="256" fill="url(#refer-ground)" />
    <g className={css.lines}>
      <g transform="translate(188 214) scale(1.2)" className={css.trainer}>
        <path d="M-16 0V-112H16V0ZM-16-100-40-132M16-100 40-132" strokeWidth="4" />
      </g>
      <g transform="translate(112 222) scale(1.35)">
        <Friend />
      </g>
      <g transform="translate(264 222) scale(-1.35 1.35)">
        <Friend />
      </g>
    </g>
  </svg>
);
