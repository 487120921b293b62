import { ListRow } from '#design/rows/ListRow.tsx';
import { builderTexts } from '#l10n/builder.ts';
import { goTo } from '#navigation/navigator.ts';
import { useFromStore } from '#store/appStore.ts';
import { actionsFor } from '../actionsFor.ts';

/** Leads back to a workout whose building was cut short: the app was closed, or the battery was empty. */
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
