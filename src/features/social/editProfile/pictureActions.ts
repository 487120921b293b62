import { endpoints } from '#api/endpoints.ts';
import { isNotFound, isSuccess } from '#api/request/answer.ts';
import { apiDelete } from '#api/request/apiRequest.ts';
import type { ActionMenuItem } from '#design/layer/ActionMenu.tsx';
import { showAppModal, tell } from '#design/layer/showAppModal.tsx';
import {
  confirmFacebookDisconnect,
  connectFacebook,
} from '#features/settings/connectedApps/facebook.ts';
import { commonTexts } from '#l10n/common.ts';
import { socialTexts } from '#l10n/social.ts';
import { summariesTexts } from '#l10n/summaries.ts';
import { selectFromStore, storeActions } from '#store/appStore.ts';
import { selectSignedInMemberId } from '#store/member.ts';

const memberId = (): string => selectFromStore(selectSignedInMemberId) ?? '';

async function deletePhoto(): Promise<boolean> {
  const answer = await apiDelete(endpoints.profileImage, { params: { userId: memberId() } });
  const isGone = isSuccess(answer) || isNotFound(answer);
  if (isGone) storeActions().setProfileImageId(undefined);
  return isGone;
}

/** Whether the photo is gone: the member may think better of it. */
async function removePhoto(): Promise<boolean> {
  const isGone = await showAppModal({
    title: socialTexts.deleteProfileImage,
    message: summariesTexts.cannotBeUndone,
    buttons: [{ label: commonTexts.delete, action: deletePhoto }, { label: commonTexts.cancel }],
  });
  if (isGone === false) await tell(commonTexts.error, socialTexts.imageDeleteError);
  return isGone === true;
}

interface Pictures {
  readonly hasPhoto: boolean;
  readonly hasFacebook: boolean;
}

/** What the member can do about their picture. */
export function pictureActions(
  { hasPhoto, hasFacebook }: Pictures,
  visit: AbortSignal,
): readonly ActionMenuItem[] {
  const showThatOfFacebook = async () => {
    if (hasPhoto && !(await removePhoto())) return;
    if (!hasFacebook && !visit.aborted) await connectFacebook(memberId(), visit);
  };
  const remove = {
    label: socialTexts.removeCurrentPhoto,
    action: () => void removePhoto(),
    isDestructive: true,
  };
  const disconnect = {
    label: socialTexts.disconnectFromFacebook,
    action: () => void confirmFacebookDisconnect(memberId()),
    isDestructive: true,
  };
  const use = {
    label: socialTexts.useFacebookProfilePhoto,
    action: () => void showThatOfFacebook(),
  };
  if (hasPhoto) return [remove, use];
  return [hasFacebook ? disconnect : use];
}
