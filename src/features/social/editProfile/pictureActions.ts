import { endpoints } from '#api/endpoints.ts';
import { isNotFound, succeeded } from '#api/request/answer.ts';
import { apiDelete } from '#api/request/apiRequest.ts';
import type { ActionMenuItem } from '#design/layer/ActionMenu.tsx';
import type { Here } from '#design/screen/here.ts';
import { refuseWith } from '#design/screen/refusal.ts';
import { runTask } from '#design/screen/runTask.ts';
import { connectFacebook, disconnectFacebook } from '#features/settings/connectedApps/facebook.ts';
import { commonTexts } from '#l10n/common.ts';
import { socialTexts } from '#l10n/social.ts';
import { summariesTexts } from '#l10n/summaries.ts';
import { selectFromStore, storeActions } from '#store/appStore.ts';
import { selectSignedInMemberId } from '#store/member.ts';

const memberId = (): string => selectFromStore(selectSignedInMemberId) ?? '';

async function deletePhoto(): Promise<void> {
  const answer = await apiDelete(endpoints.profileImage, { params: { userId: memberId() } });
  if (!isNotFound(answer)) succeeded(answer);
  storeActions().setProfileImageId(undefined);
}

async function removePhoto(here: Here): Promise<void> {
  const isMeant = await here.ask({
    title: socialTexts.deleteProfileImage,
    message: summariesTexts.cannotBeUndone,
    buttons: [{ label: commonTexts.delete, action: () => true }, { label: commonTexts.cancel }],
  });
  if (!isMeant) return;
  const words = [commonTexts.error, socialTexts.imageDeleteError] as const;
  await here.save(() => deletePhoto().catch(refuseWith(words)));
}

interface Pictures {
  readonly hasPhoto: boolean;
  readonly hasFacebook: boolean;
}

/** Returns the menu for the profile picture. */
export function pictureActions({ hasPhoto, hasFacebook }: Pictures): readonly ActionMenuItem[] {
  const showThatOfFacebook = async (here: Here) => {
    if (hasPhoto) await removePhoto(here);
    const isPhotoKept = selectFromStore((state) => state.profileImageId !== undefined);
    if (!hasFacebook && !isPhotoKept) await connectFacebook(here, memberId());
  };
  const remove = {
    label: socialTexts.removeCurrentPhoto,
    action: () => void runTask(removePhoto),
    isDestructive: true,
  };
  const disconnect = {
    label: socialTexts.disconnectFromFacebook,
    action: () => void runTask((here) => disconnectFacebook(here, memberId())),
    isDestructive: true,
  };
  const use = {
    label: socialTexts.useFacebookProfilePhoto,
    action: () => void runTask(showThatOfFacebook),
  };
  if (hasPhoto) return [remove, use];
  return [hasFacebook ? disconnect : use];
}
