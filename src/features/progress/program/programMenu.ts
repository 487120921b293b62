import type { ActionMenuItem } from '#design/layer/ActionMenu.tsx';
import { confirmLeaveProgram } from '#features/programs/leaveProgram.ts';
import { commonTexts } from '#l10n/common.ts';
import { detailsTexts } from '#l10n/details.ts';
import type { ProgramEnrollment } from '#models/catalogue/program.ts';
import type { EventBreadcrumbs } from '#models/telemetry/events.ts';
import { currentStack } from '#navigation/currentStack.ts';
import { closePage, goTo } from '#navigation/navigator.ts';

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
  const details: ActionMenuItem = {
    label: detailsTexts.viewProgramDetails,
    action: () =>
      goTo('programDetails', {
        programId,
        fromWhere: commonTexts.programSummary,
        fullScreenDialog: true,
        extra: { breadcrumbs },
      }),
  };
  if (status !== 'started') return [details];
  return [
    {
      label: detailsTexts.editProgramSchedule,
      action: () => goTo('cadence', { programEnrollmentId: id, extra: breadcrumbs }),
    },
    details,
    {
      label: detailsTexts.leaveProgram,
      isDestructive: true,
      action: () => void leave(enrollment),
    },
  ];
}
