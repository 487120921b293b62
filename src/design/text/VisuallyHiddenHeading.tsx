import { PageHeading } from './PageHeading.tsx';

/** An invisible heading, for pages that an image or a video introduces. */
export const VisuallyHiddenHeading = ({ children }: { readonly children: string | undefined }) => (
  <PageHeading className="onlyHeard">{children}</PageHeading>
);
