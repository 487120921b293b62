/*
 * Lays out the parts that `hudParts` derives from the trainer's message, side by side in their
 * order. Each part combines an optional ring, waiting dots, figure and goal with a label.
 */
import type { P2PHudStateMessage } from '#models/devices/trainerLink.ts';
import css from './TrainerHud.module.css';
import { hudParts } from './trainerHud.ts';

/**
 * The second circle covers the first as far as `share` reaches. `pathLength` sets the
 * circumference to 1, so a share of 0.4 draws a dash over 40% of it, and the gap of 1 hides the
 * rest.
 */
const Ring = ({ share }: { readonly share: number }) => (
  <svg viewBox="0 0 96 96" className={css.ring} aria-hidden>
    <circle cx="48" cy="48" r="42" />
    <circle cx="48" cy="48" r="42" pathLength={1} strokeDasharray={`${share} 1`} />
  </svg>
);

/**
 * The delays make the dots start one after another.
 */
const WaitingDots = () => (
  <span className={css.dots} aria-hidden>
    {[0, 250, 500].map((delay) => (
      <span key={delay} style={{ animationDelay: `${delay}ms` }} />
    ))}
  </span>
);

/** Shows the values from the trainer's display, large enough to read during the workout. */
export const TrainerHud = ({ hud }: { readonly hud: P2PHudStateMessage }) => (
  <div className={css.hud}>
    {hudParts(hud).map(({ ring, figure, isWaiting = false, goal, label }, index) => (
      <div key={index} className={css.part}>
        {ring !== undefined && <Ring share={ring} />}
        <p className={css.figures}>
          {isWaiting && <WaitingDots />}
          {figure !== undefined && <span className={css.figure}>{figure}</span>}
          {goal !== undefined && <span className={css.goal}>{goal}</span>}
        </p>
        <p className={css.label}>{label}</p>
      </div>
    ))}
  </div>
);
