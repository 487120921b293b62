import css from './HeaderAction.module.css';
import type { ToggleProps } from './ToggleIconButton.tsx';
import { BookmarkButton } from './ToggleIconButton.tsx';

/** A bookmark button for the title bar. */
export const BookmarkAction = (toggle: ToggleProps) => (
  <span className={css.place}>
    <BookmarkButton {...toggle} />
  </span>
);
