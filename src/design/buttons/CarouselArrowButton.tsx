import { ChevronLeft, ChevronRight } from 'lucide';
import { Icon } from '../images/Icon.tsx';
import css from './CarouselArrowButton.module.css';
import { Tappable } from './Tappable.tsx';

interface CarouselArrowButtonProps {
  readonly direction: 'left' | 'right';
  readonly label: string;
  /** Undefined on the first or last page, which disables the button. */
  readonly onTap?: (() => void) | undefined;
  readonly testKey?: string | undefined;
}

/** Opens the previous or next page of a carousel, such as another month. */
export const CarouselArrowButton = ({ direction, ...button }: CarouselArrowButtonProps) => (
  <Tappable feedback="ripple" {...button} className={css.button}>
    <Icon of={direction === 'left' ? ChevronLeft : ChevronRight} size={16} />
  </Tappable>
);
