/*
 * Shows a row for each preference of the signed-in member, below a short explanation.
 * preferenceRows builds the rows from the stored member and two catalogues. The catalogue of goals
 * controls whether the content, its loading state or an error is shown, while the other data is
 * used as far as it is there.
 */
import { useLoad } from '#design/hooks/useLoad.ts';
import { AsyncContent, LoadStatus } from '#design/screen/AsyncContent.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { useCatalogue } from '#features/catalogue/useCatalogue.ts';
import { loadMember } from '#features/profile/saveProfile.ts';
import { settingsTexts } from '#l10n/settings.ts';
import { useFromStore } from '#store/appStore.ts';
import { selectSignedInMember } from '#store/member.ts';
import { PreferenceSummaryRow } from './parts/PreferenceSummaryRow.tsx';
import { preferenceRows } from './preferenceRows.ts';
import css from './PreferencesScreen.module.css';

/** The preferences on which recommended workouts and programs are based. */
export function PreferencesScreen() {
  // The result isn't used here. The rows read the member from the store, so a stored member is
  // shown during the load and also if it fails.
  useLoad(loadMember);
  const member = useFromStore(selectSignedInMember);
  const goals = useCatalogue('goals');
  // Takes only the value, so the rows don't wait for this catalogue and its errors aren't shown.
  // Until it is there, preferenceRows gets undefined.
  const { value: trainingEffectGoals } = useCatalogue('trainingEffectGoals');
  return (
    <PageScaffold title={settingsTexts.preferences} testKey="e2e:preferences_screen">
      <AsyncContent {...goals} empty={<LoadStatus load={goals.load} />}>
        {(known) => (
          <>
            <p className={css.explanation}>{settingsTexts.recommendationsHeader}</p>
            {member &&
              preferenceRows(member, known, trainingEffectGoals?.goals).map((row) => (
                <PreferenceSummaryRow key={row.testKey} {...row} />
              ))}
          </>
        )}
      </AsyncContent>
    </PageScaffold>
  );
}
