/*
 * Renders the share button of a workout and tells the member, in tooltips on that button, what can
 * be shared and why sharing was refused. A tap passes through runWhenOnline into a task that calls
 * shareWorkout, and a ban returned from there selects the text to show. The same text about
 * disabled sharing also appears unasked as a hint. Which hints were seen is remembered in two
 * places: a host preference with workout ids, and a flag in the user settings.
 */
import type { RefObject } from 'react';
import { useRef } from 'react';
import { ShareAction } from '#design/buttons/ShareAction.tsx';
import { useTask } from '#design/hooks/useTask.ts';
import { openTooltip } from '#design/layer/openTooltip.tsx';
import { runWhenOnline } from '#design/layer/runWhenOnline.ts';
import { useFirstHint } from '#design/layer/useFirstHint.ts';
import { saveSeenFlag } from '#features/profile/saveSeenFlag.ts';
import { readPreference, writePreference } from '#host/preferences.ts';
import { detailsTexts } from '#l10n/details.ts';
import { sharingTexts } from '#l10n/sharing.ts';
import type { Workout } from '#models/catalogue/workout.ts';
import type { LiveWorkout } from '#models/schedule/live.ts';
import { goTo } from '#navigation/navigator.ts';
import { selectFromStore, useFromStore } from '#store/appStore.ts';
import { selectSignedInMember, useMemberId } from '#store/member.ts';
import { shareWorkout } from './shareWorkout.ts';

const { sharingWorkoutsGuidelines: guidelines } = sharingTexts;
const phrases = [{ text: guidelines, onTap: () => goTo('sharingWorkoutsGuidelines', {}) }];
/**
 * The keys have to match the bans that shareWorkout returns, because the tap handler looks up the
 * text with reasons[ban].
 */
const reasons = {
  disabled: {
    title: detailsTexts.unableToShare,
    text: detailsTexts.unableToShareDescription,
    phrases,
  },
  flagged: { text: `${sharingTexts.unableToShareText} ${guidelines}.`, phrases },
} as const;

const place = { side: 'below', align: 'right', maxWidthPercent: 70 } as const;

/** Key for the ids of the workouts whose hint about disabled sharing the member has seen. */
const SHOWN_IDS = 'shownDisabledWorkoutIdsKey';
/**
 * The ids share one comma-separated string, so 'a,b' reads as ['a', 'b']. No stored preference
 * gives an empty list.
 */
const shownIds = (): readonly string[] => readPreference(SHOWN_IDS)?.split(',') ?? [];

/**
 * Shows a hint that custom workouts can be shared, once. If the member may not share, explains it
 * once for each workout.
 */
function useSharingHint(button: RefObject<Element | null>, { id = '', type, userId }: Workout) {
  const memberId = useMemberId();
  const isDisabled = useFromStore(selectSignedInMember)?.sharingCustomWorkoutsDisabled ?? false;
  const hasSeen = selectFromStore(
    ({ userSettings }) => userSettings?.hasSeenShareCustomWorkoutToolTip,
  );
  const isOwn = type === 'custom' && userId === memberId;
  const hint = isDisabled
    ? {
        ...reasons.disabled,
        // Reads the list again when the hint is shown, so ids written since the render are kept:
        // 'a,b' and workout c become 'a,b,c'.
        onShown: () => writePreference(SHOWN_IDS, [...shownIds(), id].join(',')),
      }
    : {
        title: detailsTexts.tapToShare,
        text: detailsTexts.sendThisWorkoutToYourFriends,
        onShown: () => void saveSeenFlag('hasSeenShareCustomWorkoutToolTip'),
      };
  const isNews = isDisabled ? !shownIds().includes(id) : !hasSeen;
  useFirstHint(button, isOwn && isNews ? { ...hint, ...place } : undefined);
}

interface ShareWorkoutActionProps {
  readonly workout: Workout;
  readonly live?: LiveWorkout | undefined;
}

/** Shares a workout, or explains why it can't be shared. */
export function ShareWorkoutAction({ workout, live }: ShareWorkoutActionProps) {
  const button = useRef<HTMLSpanElement>(null);
  useSharingHint(button, workout);
  // Only a custom workout needs sets here. The others are shared as a plain link to their id, so
  // missing sets don't matter.
  const isEmpty = workout.type === 'custom' && (workout.sets ?? []).length === 0;
  const [, share] = useTask(async (context) => {
    const ban = await shareWorkout(context, workout, live);
    if (ban) context.go(() => openTooltip(button.current!, { ...reasons[ban], ...place }));
  });
  return (
    <span ref={button}>
      <ShareAction onTap={isEmpty ? undefined : () => runWhenOnline(share)} />
    </span>
  );
}
