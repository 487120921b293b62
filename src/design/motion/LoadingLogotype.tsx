import { Logo } from '../images/Logo.tsx';
import css from './LoadingLogotype.module.css';

/** Stands where a film is still loading, in the middle of its room. */
export const LoadingLogotype = () => (
  <div aria-hidden className={css.room}>
    <Logo className={css.logo} />
  </div>
);
