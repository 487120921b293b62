import { PageScaffold } from '#design/screen/PageScaffold.tsx';

/** Stands for a screen that is not there yet. */
export const Placeholder = ({ name }: { readonly name: string }) => (
  <PageScaffold title={name}>{null}</PageScaffold>
);
