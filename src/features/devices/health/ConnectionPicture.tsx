import { Heart, MoveLeft, MoveRight, X } from 'lucide';
import { Icon } from '#design/images/Icon.tsx';
import { Logo } from '#design/images/Logo.tsx';
import css from './AppleHealth.module.css';

interface Connection {
  /** True if the app can send workouts to Apple Health. */
  readonly write: boolean;
  /** True if the app gets the activities of other apps from Apple Health. */
  readonly read: boolean;
}

/** Shows the icons of both apps, with an arrow for each direction of the connection. */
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
