import { Check } from 'lucide';
import { Icon } from '../images/Icon.tsx';
import css from './CheckBadge.module.css';

/** Says that something is chosen or done, where nothing is to be tapped. */
export const CheckBadge = () => (
  <span className={css.badge}>
    <Icon of={Check} size={12} />
  </span>
);
