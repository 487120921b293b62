import { PageHeading } from './PageHeading.tsx';
import css from './UnseenHeading.module.css';

/** Names a page whose picture or film says to the eye what it is. */
export const UnseenHeading = ({ children }: { readonly children: string | undefined }) => (
  <PageHeading className={css.heading}>{children}</PageHeading>
);
