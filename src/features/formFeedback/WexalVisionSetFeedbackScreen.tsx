/*
 * Plays the clips of one filmed set and lets the member switch between them. The screen loads the
 * set, marks its feedback as reviewed once there is a result, and hands it to SetPage. SetPage
 * holds the chosen clip together with how it should start, and passes both to the player and the
 * clip to the actions in the header. A retry goes back up to the screen's load.
 */
import { useState } from 'react';
import { useEffectWhen, useOnMount } from '#design/hooks/useEffectWhen.ts';
import { useLoad } from '#design/hooks/useLoad.ts';
import { LoadStatus } from '#design/screen/AsyncContent.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { saveSeenFlag } from '#features/profile/saveSeenFlag.ts';
import { formatDate } from '#l10n/format.ts';
import type { PageProps } from '#navigation/routes.ts';
import { selectFromStore, storeActions } from '#store/appStore.ts';
import { useMemberId } from '#store/member.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import { forgetClipFiles } from './clipFiles.ts';
import type { LoadedClip, RecordedClipSet } from './loadSetClipFeedback.ts';
import { loadSetClipFeedback } from './loadSetClipFeedback.ts';
import { ClipActions } from './player/ClipActions.tsx';
import { ClipPlayer } from './player/ClipPlayer.tsx';
import { clipProperties } from './player/clipProperties.ts';
import type { ClipStart } from './player/useClip.ts';

interface SetPageProps {
  readonly set: RecordedClipSet;
  readonly fromWhere: string | undefined;
  readonly reload: () => void;
}

const hasSeenCues = (): boolean =>
  selectFromStore((state) => state.userSettings?.hasSeenCoachingCuesPopup ?? false);

function SetPage({ set, fromWhere, reload }: SetPageProps) {
  // Clip and start share one state, so that the player never gets a new clip with the old start.
  // The set must have at least one clip, as the first one is shown without a check.
  const [{ clip, start }, show] = useState({
    clip: set.clips[0]!,
    start: { isPlaying: true, isLooping: false },
  });
  // Read once on mounting, so that saving the flag below can't change the answer while the page is
  // open. A set without cues has nothing to introduce.
  const [isIntroduced] = useState(() => set.coachingCues.length === 0 || hasSeenCues());
  // The player is keyed by uploadId and mounts anew for another clip. This flag keeps the
  // introduction from returning after a choice.
  const [isFirst, setFirst] = useState(true);
  useOnMount(() => {
    logAnalyticsEvent('videoPlaybackView', clipProperties(set, fromWhere));
    if (!isIntroduced) void saveSeenFlag('hasSeenCoachingCuesPopup');
  });
  const choose = (chosen: LoadedClip, next: ClipStart) => {
    setFirst(false);
    show({ clip: chosen, start: next });
  };
  // The reload waits until the files of this clip are forgotten.
  const retry = async () => {
    await forgetClipFiles([clip.uploadId]);
    reload();
  };
  return (
    <PageScaffold
      edgeToEdge
      title={set.movement?.shortName ?? set.movement?.name ?? clip.metadata?.movementName}
      subtitle={formatDate(set.recordedAt)}
      rightActions={<ClipActions set={set} clip={clip} fromWhere={fromWhere} />}
    >
      <ClipPlayer
        key={clip.uploadId}
        set={set}
        clip={clip}
        start={start}
        isIntroduced={isIntroduced || !isFirst}
        fromWhere={fromWhere}
        onClipChosen={choose}
        onRetry={() => void retry()}
      />
    </PageScaffold>
  );
}

/**
 * The check keeps an id from being added twice when the same set is opened again.
 */
function markReviewed(setId: string): void {
  const reviewed = selectFromStore((state) => state.reviewedFeedbackBySetActivityId);
  if (!reviewed?.includes(setId)) storeActions().updateReviewedFeedbackBySetActivityId(setId);
}

/** The clips of a set from the front and from the side, with their coaching cues. */
export function WexalVisionSetFeedbackScreen({
  workoutHistoryId,
  workoutSetActivityId,
  fromWhere,
}: PageProps<'wexalVisionSetFeedback'>) {
  const load = useLoad(loadSetClipFeedback, useMemberId(), workoutHistoryId, workoutSetActivityId);
  useEffectWhen(load.result !== undefined, () => markReviewed(workoutSetActivityId));
  // A busy load hides SetPage even if an older result exists. After a reload it therefore mounts
  // anew, starting with the first clip.
  if (!load.result || load.busy)
    return (
      <PageScaffold>
        <LoadStatus load={load} />
      </PageScaffold>
    );
  return <SetPage set={load.result} fromWhere={fromWhere} reload={load.reload} />;
}
