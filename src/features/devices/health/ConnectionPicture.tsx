import { Heart, MoveLeft, MoveRight, X } from 'lucide';
import { Icon } from '#design/images/Icon.tsx';
import { Logo } from '#design/images/Logo.tsx';
import css from './AppleHealth.module.css';

interface Connection {
  /** Workouts go to Apple Health. */
  readonly write: boolean;
  /** What other apps have recorded comes from there. */
  readonly read: boolean;
}

/** Both apps, and what goes between them. */
export const ConnectionPicture = ({ write, read }: Connection) => (
  <div className={css.picture} aria-hidden>
    <span className={css.app}>
      <Logo />
    </span>
    <span className={css.arrows}>
      <Icon of={write ? MoveRight : X} className={write ? css.on : css.off} />
      <Icon of={read ? MoveLeft : X} className={read ? css.on : css.off} />
    </span>
    <span className={css.app}>
      <Icon of={Heart} size={36} className={css.heart} />
    </span>
  </div>
);
