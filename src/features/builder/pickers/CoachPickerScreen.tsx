/*
 * Lists the active coaches and writes the tapped one to the draft workout. A tap on a row and the
 * Clear button take the same path: change the draft, then close the page. The page doesn't keep a
 * selection of its own, so a single tap is final.
 */
import { HeaderTextAction } from '#design/buttons/HeaderAction.tsx';
import { CoachAvatar } from '#design/cards/CoachAvatar.tsx';
import { ListRow } from '#design/rows/ListRow.tsx';
import { AsyncContent } from '#design/screen/AsyncContent.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { useCatalogue } from '#features/catalogue/useCatalogue.ts';
import { NotFoundMessage } from '#features/content/NotFoundMessage.tsx';
import { changeDraft } from '#features/workoutDraft/currentDraft.ts';
import { commonTexts } from '#l10n/common.ts';
import { coachDisplayName } from '#models/catalogue/coach.ts';
import { change } from '#models/kernel/record.ts';
import type { PageProps } from '#navigation/routes.ts';

/** Selects the coach that is shown with the draft workout. */
export function CoachPickerScreen({ close }: PageProps<'coachPicker'>) {
  const { load, value } = useCatalogue('coaches');
  // Without an argument, `coachId` is undefined and the change removes the coach from the draft.
  // This is how Clear works, so the parameter must stay optional.
  const pick = (coachId?: string) => {
    changeDraft((draft) => change(draft, { coachId }));
    close();
  };
  // Inactive coaches are left out here, but a draft that already has one keeps it until the member
  // picks another or taps Clear.
  return (
    <PageScaffold
      title={commonTexts.coaches}
      rightActions={<HeaderTextAction label={commonTexts.clear} onTap={() => pick()} />}
    >
      <AsyncContent load={load} value={value} empty={<NotFoundMessage />}>
        {(coaches) =>
          Array.from(coaches.values())
            .filter(({ active }) => active)
            .map((coach) => (
              <ListRow
                key={coach.id}
                title={coachDisplayName(coach)}
                leading={<CoachAvatar coach={coach} size={36} />}
                trailing={null}
                onTap={() => pick(coach.id)}
              />
            ))
        }
      </AsyncContent>
    </PageScaffold>
  );
}
