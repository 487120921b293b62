import { commonTexts } from '#l10n/common.ts';
import { detailsTexts } from '#l10n/details.ts';
import { formatEffortTime } from '#l10n/format.ts';
import { formFeedbackTexts } from '#l10n/formFeedback.ts';
import type { P2PHudStateMessage } from '#models/devices/trainerLink.ts';

/** One half of the display, with a large number. */
interface HudPart {
  /** Remaining part of the time, from 1 down to 0. */
  readonly ring?: number | undefined;
  readonly figure?: string | undefined;
  /** True before the first rep. */
  readonly isWaiting?: boolean | undefined;
  readonly goal?: string | undefined;
  readonly label: string;
}

function repsLabel({ isTwoSided, isFirstSide }: P2PHudStateMessage): string {
  if (!isTwoSided) return commonTexts.reps;
  return isFirstSide ? formFeedbackTexts.sideOneReps : formFeedbackTexts.sideTwoReps;
}

/** Returns one part, or two if both reps and time count. */
export function hudParts(hud: P2PHudStateMessage): readonly HudPart[] {
  const { repsCompleted, timelineRepGoal, secondsLeft, progressLeft, isTwoSided } = hud;
  const ring = { ring: progressLeft, label: detailsTexts.secs };
  if (!hud.countReps) {
    if (hud.circularCountdown) return [ring];
    const label = isTwoSided ? formFeedbackTexts.secEachSide : detailsTexts.secs;
    return [{ figure: formatEffortTime(secondsLeft), label }];
  }
  const reps: HudPart = {
    figure: repsCompleted === 0 ? undefined : String(repsCompleted),
    isWaiting: repsCompleted === 0,
    goal: timelineRepGoal > 0 ? formFeedbackTexts.timelineRepGoal(timelineRepGoal) : undefined,
    label: repsLabel(hud),
  };
  if (hud.circularCountdown) return [reps, ring];
  if (secondsLeft === 0) return [reps];
  return [reps, { figure: formatEffortTime(secondsLeft), label: detailsTexts.secs }];
}
