import css from './TrainerObject.module.css';

/** The trainer by itself. */
export const TrainerObject = () => (
  <svg viewBox="-100 -150 200 180" aria-hidden className={css.trainer}>
    <ellipse cy="4" rx="46" ry="6" className={css.shadow} />
    <path d="M-22 0V-124H22V0Z" className={css.face} />
    <path d="M-14-46V-114H14V-46Z" className={css.screen} />
    <path d="M-22-104-54-138M22-104 54-138" />
    <path d="M-58-134-50-142M58-134 50-142" className={css.handle} />
  </svg>
);
