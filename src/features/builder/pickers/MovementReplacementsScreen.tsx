/*
 * Shows suggestions that the previous page has already loaded, so it makes no request itself. Each
 * reason becomes a tab, and a tap on a movement opens its settings as a replacement.
 */
import { TabsView } from '#design/choices/TabsView.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { EmptyState } from '#design/text/EmptyState.tsx';
import { builderTexts } from '#l10n/builder.ts';
import type { PageProps } from '#navigation/routes.ts';
import { movementsFor, ReplacementRow } from '../parts/ReplacementsBox.tsx';

/** All movements that can replace another one, with a tab for each reason. */
export function MovementReplacementsScreen({ extra }: PageProps<'movementReplacements'>) {
  // What remains after taking out the suggestions is exactly what a row needs to know about the
  // replaced movement.
  const { suggestions, ...replaced } = extra;
  const pageOf = (reason: string) => {
    const movements = movementsFor(reason, suggestions);
    // A reason without movements keeps its tab and shows a message there.
    if (movements.length === 0) return <EmptyState title={builderTexts.numMovements(0)} />;
    return movements.map((movement) => (
      <ReplacementRow key={movement.id} movement={movement} replaced={replaced} />
    ));
  };
  return (
    <PageScaffold title={builderTexts.moveReplacements} testKey="movement-replacements-screen">
      <TabsView
        spacing="start"
        tabs={suggestions.reasons.map((reason) => ({ name: reason, page: pageOf(reason) }))}
      />
    </PageScaffold>
  );
}
