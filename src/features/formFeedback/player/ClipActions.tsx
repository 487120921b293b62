/*
 * Shows the header buttons of the clip player and runs their tasks. Deleting concerns the whole
 * set and closes the screen afterwards, while sharing concerns the visible clip and first asks for
 * a destination in a sheet. The sheet resolves with an entry of `destinations`, whose `send` does
 * the work.
 */
import { Download, FolderArchive, Share2, Trash2 } from 'lucide';
import { HeaderAction } from '#design/buttons/HeaderAction.tsx';
import { ShareAction } from '#design/buttons/ShareAction.tsx';
import type { TaskContext } from '#design/hooks/taskContext.ts';
import { useTask } from '#design/hooks/useTask.ts';
import { Icon } from '#design/images/Icon.tsx';
import { openSheet } from '#design/layer/openSheet.tsx';
import { ListRow } from '#design/rows/ListRow.tsx';
import { canSharePictures } from '#host/sharing.ts';
import { commonTexts } from '#l10n/common.ts';
import { formFeedbackTexts } from '#l10n/formFeedback.ts';
import { useFromStore } from '#store/appStore.ts';
import { useFeatureFlag } from '#store/featureFlags.ts';
import { selectIsClinicAccount } from '#store/selectors.ts';
import { confirmAndDeleteClips } from '../deleteClips.ts';
import type { LoadedClip, RecordedClipSet } from '../loadSetClipFeedback.ts';
import { saveClip, shareClip } from '../saveClip.ts';
import { shareSetArchive } from '../shareSetArchive.ts';
import { clipProperties } from './clipProperties.ts';

/**
 * `isOffered` is a function, so support for sharing is checked when the sheet renders and not when
 * the module loads. Saving is always offered.
 */
const destinations = [
  { label: formFeedbackTexts.saveVideo, icon: Download, send: saveClip, isOffered: () => true },
  {
    label: formFeedbackTexts.shareVia,
    icon: Share2,
    send: shareClip,
    isOffered: canSharePictures,
  },
];

type Destination = (typeof destinations)[number];

/**
 * Closes the sheet with the tapped entry itself, so `chooseDestination` needs no lookup by label.
 */
const Destinations = ({ close }: { readonly close: (chosen: Destination) => void }) =>
  destinations
    .filter(({ isOffered }) => isOffered())
    .map((one) => (
      <ListRow
        key={one.label}
        size="small"
        title={one.label}
        leading={<Icon of={one.icon} />}
        trailing={null}
        onTap={() => close(one)}
      />
    ));

/**
 * The task spans the sheet and the sending. If the sheet closes without a choice, nothing is sent.
 */
async function chooseDestination(context: TaskContext, clip: LoadedClip): Promise<void> {
  const sheet = openSheet<Destination>(Destinations, { label: commonTexts.share });
  const chosen = await sheet.result;
  await chosen?.send(context, clip);
}

interface ClipActionsProps {
  readonly set: RecordedClipSet;
  /** The clip that is visible. */
  readonly clip: LoadedClip;
  /**
   * Passed on to the analytics properties of a deletion.
   */
  readonly fromWhere: string | undefined;
}

/** Buttons to delete and share the clips of a set. */
export function ClipActions({ set, clip, fromWhere }: ClipActionsProps) {
  // Hides the share button for clinic accounts. Deleting stays available to them.
  const isClinic = useFromStore(selectIsClinicAccount);
  // Shows an extra button that shares the set as an archive. It doesn't depend on the kind of
  // account.
  const isDeveloper = useFeatureFlag('mobile_debug_share_lumero_set');
  const { clips, workoutSetActivityId } = set;
  const [, shareArchive] = useTask(shareSetArchive);
  const [, share] = useTask(chooseDestination);
  const [, remove] = useTask(async (context) => {
    // The map has one set with the number of its loaded clips, which the confirmation and the
    // messages state. With two clips the button has the plural label.
    const deleted = await confirmAndDeleteClips(context, {
      counts: new Map([[workoutSetActivityId, clips.length]]),
      label: clips.length > 1 ? formFeedbackTexts.deleteClips : formFeedbackTexts.deleteClip,
      properties: clipProperties(set, fromWhere),
    });
    // Undefined means canceled or offline, and the screen then stays open.
    if (deleted) context.close();
  });
  return (
    <>
      <HeaderAction label={commonTexts.delete} onTap={() => void remove()}>
        <Icon of={Trash2} />
      </HeaderAction>
      {isDeveloper && (
        <HeaderAction label="Share Lumero set" onTap={() => void shareArchive(set)}>
          <Icon of={FolderArchive} />
        </HeaderAction>
      )}
      {!isClinic && <ShareAction onTap={() => void share(clip)} />}
    </>
  );
}
