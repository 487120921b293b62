import { ChevronLeft, ChevronRight } from 'lucide';
import { Icon } from '../images/Icon.tsx';
import css from './CarouselArrowButton.module.css';
import { Tappable } from './Tappable.tsx';

interface CarouselArrowButtonProps {
  readonly direction: 'left' | 'right';
  readonly label: string;
  /** None where nothing more lies. */
  readonly onTap?: (() => void) | undefined;
  readonly testKey?: string | undefined;
}

/** Leads to the page before or after this one, such as another month. */
export const CarouselArrowButton = ({ direction, ...button }: CarouselArrowButtonProps) => (
  <Tappable feedback="ripple" {...button} className={css.button}>
    <Icon of={direction === 'left' ? ChevronLeft : ChevronRight} size={16} />
  </Tappable>
);
