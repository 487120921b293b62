/*
 * Assembles the action menu for a member's own workout. Program items come first, then the
 * download of clips, and the deletion comes last. The first two groups return an empty list when
 * they don't apply, so spreading them leaves no gaps, while the deletion is offered for every
 * workout.
 */
import { runTask } from '#design/hooks/runTask.ts';
import type { ActionMenuItem } from '#design/layer/ActionMenu.tsx';
import type { ClipId } from '#features/formFeedback/clipFiles.ts';
import { saveAllClips } from '#features/formFeedback/saveClip.ts';
import {
  editScheduleItem,
  leaveProgramItem,
  programDetailsItem,
} from '#features/programs/programMenuItems.ts';
import { builderTexts } from '#l10n/builder.ts';
import { commonTexts } from '#l10n/common.ts';
import { summariesTexts } from '#l10n/summaries.ts';
import { isProgramWorkout } from '#models/activity/historyValues.ts';
import type { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import type { ProgramEnrollment } from '#models/catalogue/program.ts';
import type { EventBreadcrumbs } from '#models/telemetry/events.ts';
import { deleteWorkoutActivity } from './deleteWorkoutActivity.ts';

interface SummaryMenuProps {
  readonly history: WorkoutHistory;
  readonly userId: string;
  /** The member's current enrollment. */
  readonly enrollment: ProgramEnrollment | undefined;
  /** The program to which the workout belongs. */
  readonly programId: string | undefined;
  readonly breadcrumbs: EventBreadcrumbs;
  /**
   * Only the number of clips matters here. Undefined counts as none, so the download item is
   * absent until clips are known.
   */
  readonly clips: readonly ClipId[] | undefined;
}

function programItems(menu: SummaryMenuProps): readonly ActionMenuItem[] {
  const { history, enrollment, programId, breadcrumbs } = menu;
  if (!isProgramWorkout(history)) return [];
  // Compares enrollments, not programs. A workout from an earlier enrollment in the same program
  // can still link to the program's details, but offers neither editing the schedule nor leaving.
  const isCurrent = enrollment !== undefined && enrollment.id === history.programEnrollmentId;
  // Conditions that fail leave false in the list, and the filter removes it while keeping the
  // order of the rest.
  return [
    isCurrent && editScheduleItem(enrollment.id),
    programId !== undefined &&
      programDetailsItem(programId, breadcrumbs, {
        fromWhere: commonTexts.workoutSummary,
        fullScreenDialog: true,
      }),
    isCurrent && leaveProgramItem(enrollment.id),
  ].filter((item) => item !== false);
}

const clipItems = ({ history, clips = [] }: SummaryMenuProps): readonly ActionMenuItem[] =>
  clips.length === 0
    ? []
    : [
        {
          label: summariesTexts.lumeroDownloadAllClips,
          action: () => void saveAllClips(history),
        },
      ];

/**
 * Needs only the history and the user id, so it also works without the other menu data.
 */
export const deletionItem = ({
  history,
  userId,
}: Pick<SummaryMenuProps, 'history' | 'userId'>): ActionMenuItem => ({
  label: builderTexts.deleteWorkout,
  isDestructive: true,
  action: () => void runTask((context) => deleteWorkoutActivity(context, userId, history)),
});

/** Returns the menu items for the member's own workouts. */
export const summaryMenu = (menu: SummaryMenuProps): readonly ActionMenuItem[] => [
  ...programItems(menu),
  ...clipItems(menu),
  deletionItem(menu),
];
