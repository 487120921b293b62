import css from './HeaderAction.module.css';
import type { ToggleProps } from './ToggleIconButton.tsx';
import { BookmarkButton } from './ToggleIconButton.tsx';

/** At the side of a title bar, where the page shows a thing that the member can keep. */
export const BookmarkAction = (toggle: ToggleProps) => (
  <span className={css.place}>
    <BookmarkButton {...toggle} />
  </span>
);
