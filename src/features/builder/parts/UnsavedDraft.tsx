import { ListRow } from '#design/rows/ListRow.tsx';
import { actionsFor } from '#features/workoutDraft/actionsFor.ts';
import { builderTexts } from '#l10n/builder.ts';
import { goTo } from '#navigation/navigator.ts';
import { useFromStore } from '#store/appStore.ts';

/**
 * Opens an unsaved workout, for example after the app was closed while the member was editing it.
 */
export function UnsavedDraft() {
  const draft = useFromStore((state) => state.draftWorkout);
  if (!draft || actionsFor(draft).canLeaveFreely) return undefined;
  return (
    <ListRow
      size="large"
      title={draft.title || builderTexts.nameYourWorkout}
      facts={[builderTexts.draft]}
      onTap={() => goTo('workoutDraft', { howCreated: draft.howCreated })}
    />
  );
}
