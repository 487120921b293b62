import type { ActionMenuItem } from '#design/layer/ActionMenu.tsx';
import { detailsTexts } from '#l10n/details.ts';
import type { EventBreadcrumbs } from '#models/telemetry/events.ts';
import { goTo } from '#navigation/navigator.ts';

// What the menus of several pages offer for a program.

export const editScheduleItem = (
  programEnrollmentId: string,
  breadcrumbs?: EventBreadcrumbs,
): ActionMenuItem => ({
  label: detailsTexts.editProgramSchedule,
  action: () => goTo('cadence', { programEnrollmentId, extra: breadcrumbs }),
});

export const programDetailsItem = (
  programId: string,
  breadcrumbs: EventBreadcrumbs | undefined,
  opening: { readonly fromWhere?: string; readonly fullScreenDialog?: boolean } = {},
): ActionMenuItem => ({
  label: detailsTexts.viewProgramDetails,
  action: () => goTo('programDetails', { programId, ...opening, extra: { breadcrumbs } }),
});

export const leaveProgramItem = (leave: () => Promise<unknown>): ActionMenuItem => ({
  label: detailsTexts.leaveProgram,
  isDestructive: true,
  action: () => void leave(),
});
