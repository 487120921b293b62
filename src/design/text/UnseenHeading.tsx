import { PageHeading } from './PageHeading.tsx';

/** Names a page whose picture or film says to the eye what it is. */
export const UnseenHeading = ({ children }: { readonly children: string | undefined }) => (
  <PageHeading className="onlyHeard">{children}</PageHeading>
);
