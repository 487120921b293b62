import type { ActionMenuItem } from '#design/layer/ActionMenu.tsx';
import {
  editScheduleItem,
  leaveProgramItem,
  programDetailsItem,
} from '#features/programs/programMenuItems.ts';
import { progressTexts } from '#l10n/progress.ts';
import type { ProgramEnrollment } from '#models/catalogue/program.ts';
import type { EventBreadcrumbs } from '#models/telemetry/events.ts';

/**
 * Returns the menu items of a program's summary. `close` is called when the member has left the
 * program.
 */
export function programMenu(
  enrollment: ProgramEnrollment,
  breadcrumbs: EventBreadcrumbs,
  close: () => void,
): readonly ActionMenuItem[] {
  const { id, programId, status } = enrollment;
  const details = programDetailsItem(programId, breadcrumbs, {
    fromWhere: progressTexts.programSummary,
    fullScreenDialog: true,
  });
  if (status !== 'started') return [details];
  return [editScheduleItem(id, breadcrumbs), details, leaveProgramItem(id, close)];
}
