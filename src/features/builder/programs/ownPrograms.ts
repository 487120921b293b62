/*
 * Opens, creates and deletes the member's own programs. Drafts and published programs are kept in
 * separate lists of the store, so `publishState` decides both which page opens and which list a
 * deletion changes.
 */
import { runTask } from '#design/hooks/runTask.ts';
import { builderTexts } from '#l10n/builder.ts';
import { commonTexts } from '#l10n/common.ts';
import { Program } from '#models/catalogue/program.ts';
import { randomUuid } from '#models/kernel/uuid.ts';
import { goTo } from '#navigation/navigator.ts';
import { selectFromStore, storeActions } from '#store/appStore.ts';
import { selectSignedInMemberId } from '#store/member.ts';
import { askForProgramName } from '../names.ts';

/**
 * A draft goes on in the builder, while a finished program opens its details.
 */
export function openOwnProgram(program: Program, fromWhere: string): void {
  const { id: programId, publishState } = program;
  if (publishState === 'draft') goTo('programBuilder', { programId, fromWhere });
  else goTo('programDetails', { programId, fromWhere, fullScreenDialog: true });
}

/** Asks for a name, and opens the builder with a new program. */
export const createProgram = (fromWhere: string): Promise<unknown> =>
  runTask(async (context) => {
    const name = await askForProgramName(context);
    // No name means that the member cancelled, so nothing is stored.
    if (name === undefined) return;
    // Starts with 2 weeks of 3 workouts, which gives 6 places to fill. The draft has no workouts
    // yet.
    const program = Program.make({
      id: randomUuid(),
      name,
      description: '',
      workoutsPerWeek: 3,
      weeks: 2,
      publishState: 'draft',
      level: 'custom',
      userId: selectFromStore(selectSignedInMemberId),
    });
    // Must come before the navigation: the builder gets only the id and finds the program in the
    // store. Without it, the page would go to the home tab.
    storeActions().addDraftUserProgram(program);
    context.go(() => openOwnProgram(program, fromWhere));
  });

/** Asks for confirmation, and deletes a program. Custom programs are only stored on this phone. */
export const deleteProgram = ({ id, name, publishState }: Program): Promise<unknown> =>
  runTask(async (context) => {
    const isSure = await context.showModal<boolean>({
      title: builderTexts.deleteProgramQuestion,
      message: name && builderTexts.deleteDialogContent(name),
      buttons: [{ label: commonTexts.delete, action: () => true }, { label: commonTexts.cancel }],
    });
    // Only the delete button returns true, so Cancel ends here.
    if (!isSure) return;
    if (publishState === 'draft') storeActions().removeDraftUserProgram(id);
    else storeActions().removeUserProgram(id);
    context.showSnackBar(builderTexts.wasDeleted(name || builderTexts.customProgram));
  });
