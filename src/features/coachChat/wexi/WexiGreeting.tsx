import { ChatOrb } from '../parts/ChatOrb.tsx';
import css from './WexiGreeting.module.css';

/** An animation in which WEXi appears and says something. Hidden on narrow screens. */
export const WexiGreeting = () => (
  <div aria-hidden className={css.greeting}>
    <span className={css.coach}>
      <ChatOrb size={48} state="present" />
    </span>
    <svg viewBox="0 0 136 60" className={css.bubble}>
      <path
        className={css.surface}
        d="M16 6H133a3 3 0 0 1 3 3V51a3 3 0 0 1-3 3H16a3 3 0 0 1-3-3V38L3 30l10-8V9a3 3 0 0 1 3-3Z"
      />
      <path pathLength={1} className={css.words} d="M31 23H118" />
      <path pathLength={1} className={`${css.words} ${css.last}`} d="M31 37H84" />
    </svg>
  </div>
);
