/*
 * Builds menu items that open a program's schedule, open its details or leave the program.
 * Creating an item does nothing yet: the navigation or the task starts when its action runs.
 */
import { runTask } from '#design/hooks/runTask.ts';
import type { ActionMenuItem } from '#design/layer/ActionMenu.tsx';
import { programsTexts } from '#l10n/programs.ts';
import type { EventBreadcrumbs } from '#models/telemetry/events.ts';
import { goTo } from '#navigation/navigator.ts';
import { leaveProgram } from './leaveProgram.ts';

// Menu items for a program, which several pages share.

export const editScheduleItem = (
  programEnrollmentId: string,
  breadcrumbs?: EventBreadcrumbs,
): ActionMenuItem => ({
  label: programsTexts.editProgramSchedule,
  action: () => goTo('cadence', { programEnrollmentId, extra: breadcrumbs }),
});

/**
 * The options in `opening` become page values next to the program id, while the breadcrumbs travel
 * in `extra`, here wrapped in an object.
 */
export const programDetailsItem = (
  programId: string,
  breadcrumbs: EventBreadcrumbs | undefined,
  opening: { readonly fromWhere?: string; readonly fullScreenDialog?: boolean } = {},
): ActionMenuItem => ({
  label: programsTexts.viewProgramDetails,
  action: () => goTo('programDetails', { programId, ...opening, extra: { breadcrumbs } }),
});

/**
 * `onLeft` is handed on to `leaveProgram`. The action itself returns nothing, so the menu doesn't
 * wait for the task.
 */
export const leaveProgramItem = (enrollmentId: string, onLeft?: () => void): ActionMenuItem => ({
  label: programsTexts.leaveProgram,
  isDestructive: true,
  action: () => void runTask((context) => leaveProgram(context, enrollmentId, onLeft)),
});
