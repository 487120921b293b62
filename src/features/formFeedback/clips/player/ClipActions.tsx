/*
 * Builds the header buttons for a filmed set: deleting covers all films of the set, while sharing
 * takes only the one in sight. Sharing first opens a sheet that resolves to one of the
 * destinations, whose own send function then gets the clip. Deleting leaves the question, the
 * connection check and the messages to confirmAndDeleteClips, and closes the view only if that
 * names a deleted set. Clinic accounts get no share button, and a feature flag decides whether the
 * whole set can be shared as an archive.
 */
import { Download, FolderArchive, Share2, Trash2 } from 'lucide';
import { HeaderAction, ShareAction } from '#design/buttons/HeaderAction.tsx';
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
 * Each isOffered is a function, so it is asked when the sheet draws its rows and not once when the
 * module loads.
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

async function chooseDestination(clip: LoadedClip): Promise<void> {
  const chosen = await openSheet<(typeof destinations)[number]>(
    ({ close }) =>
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
        )),
    { label: commonTexts.share },
  ).result;
  // Without a chosen row there is no destination, and nothing is sent.
  await chosen?.send(clip);
}

interface ClipActionsProps {
  readonly set: RecordedClipSet;
  /** The one in sight. */
  readonly clip: LoadedClip;
  readonly fromWhere: string | undefined;
  readonly close: () => void;
}

/** What members can do with the films of a set. */
export function ClipActions({ set, clip, fromWhere, close }: ClipActionsProps) {
  const isClinic = useFromStore(selectIsClinicAccount);
  const isDeveloper = useFeatureFlag('mobile_debug_share_lumero_set');
  const { clips, workoutSetActivityId } = set;
  const remove = async () => {
    const deleted = await confirmAndDeleteClips({
      counts: new Map([[workoutSetActivityId, clips.length]]),
      label: clips.length > 1 ? formFeedbackTexts.deleteClips : formFeedbackTexts.deleteClip,
      properties: clipProperties(set, fromWhere),
    });
    // Undefined means that the member declined or had no connection, an empty list that no set was
    // reported as deleted; in both cases the view stays open.
    if (deleted?.length) close();
  };
  return (
    <>
      {isDeveloper && (
        <HeaderAction label="Share Lumero set" onTap={() => void shareSetArchive(set)}>
          <Icon of={FolderArchive} />
        </HeaderAction>
      )}
      <HeaderAction label={commonTexts.delete} onTap={() => void remove()}>
        <Icon of={Trash2} />
      </HeaderAction>
      {!isClinic && <ShareAction onTap={() => void chooseDestination(clip)} />}
    </>
  );
}
