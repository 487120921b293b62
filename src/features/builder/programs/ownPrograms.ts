import { showAppModal } from '#design/layer/showAppModal.tsx';
import { showAppSnackBar } from '#design/layer/showAppSnackBar.ts';
import { builderTexts } from '#l10n/builder.ts';
import { commonTexts } from '#l10n/common.ts';
import { Program } from '#models/catalogue/program.ts';
import { randomUuid } from '#models/kernel/uuid.ts';
import { goTo } from '#navigation/navigator.ts';
import { selectFromStore, storeActions } from '#store/appStore.ts';
import { selectSignedInMemberId } from '#store/member.ts';
import { askForProgramName } from '../names.ts';

export function openOwnProgram(program: Program, fromWhere: string): void {
  const { id: programId, publishState } = program;
  if (publishState === 'draft') goTo('programBuilder', { programId, fromWhere });
  else goTo('programDetails', { programId, fromWhere, fullScreenDialog: true });
}

/** Lets the member name a program, and opens it to be filled. */
export async function createProgram(fromWhere: string): Promise<void> {
  const name = await askForProgramName();
  if (name === undefined) return;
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
  storeActions().addDraftUserProgram(program);
  openOwnProgram(program, fromWhere);
}

/** Asks first: a program of one's own is on this phone alone. */
export async function deleteProgram({ id, name, publishState }: Program): Promise<void> {
  const isSure = await showAppModal<boolean>({
    title: builderTexts.deleteProgramQuestion,
    message: builderTexts.deleteDialogContent(name),
    buttons: [{ label: commonTexts.delete, action: () => true }, { label: commonTexts.cancel }],
  });
  if (!isSure) return;
  if (publishState === 'draft') storeActions().removeDraftUserProgram(id);
  else storeActions().removeUserProgram(id);
  showAppSnackBar(builderTexts.wasDeleted(name));
}
