import type { ActionMenuItem } from '#design/layer/ActionMenu.tsx';
import { confirmLeaveProgram } from '#features/programs/leaveProgram.ts';
import {
  editScheduleItem,
  leaveProgramItem,
  programDetailsItem,
} from '#features/programs/programMenuItems.ts';
import { commonTexts } from '#l10n/common.ts';
import type { ProgramEnrollment } from '#models/catalogue/program.ts';
import type { EventBreadcrumbs } from '#models/telemetry/events.ts';
import { currentStack } from '#navigation/currentStack.ts';
import { closePage } from '#navigation/navigator.ts';

/** A program that is left has no summary to look at. */
async function leave(enrollment: ProgramEnrollment): Promise<void> {
  const summary = currentStack().pages.at(-1)!;
  if (await confirmLeaveProgram(enrollment.userId, enrollment)) closePage(summary);
}

export function programMenu(
  enrollment: ProgramEnrollment,
  breadcrumbs: EventBreadcrumbs,
): readonly ActionMenuItem[] {
  const { id, programId, status } = enrollment;
  const details = programDetailsItem(programId, breadcrumbs, {
    fromWhere: commonTexts.programSummary,
    fullScreenDialog: true,
  });
  if (status !== 'started') return [details];
  return [editScheduleItem(id, breadcrumbs), details, leaveProgramItem(() => leave(enrollment))];
}
