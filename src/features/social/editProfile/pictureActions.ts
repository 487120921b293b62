/*
 * Builds the menu entries for the profile picture and the tasks behind them. Each entry starts its
 * task with `runTask`, which hands over the context for dialogs and saving. The tasks read the
 * member's id from the store when they run, while the choice of entries rests on the flags passed
 * in.
 */
import { endpoints } from '#api/endpoints.ts';
import { apiDelete } from '#api/request/apiRequest.ts';
import { assertSuccessOrNotFound } from '#api/request/response.ts';
import { runTask } from '#design/hooks/runTask.ts';
import type { TaskContext } from '#design/hooks/taskContext.ts';
import { withErrorMessage } from '#design/hooks/userFacingError.ts';
import type { ActionMenuItem } from '#design/layer/ActionMenu.tsx';
import { connectFacebook, disconnectFacebook } from '#features/connectedApps/facebook.ts';
import { commonTexts } from '#l10n/common.ts';
import { socialTexts } from '#l10n/social.ts';
import { summariesTexts } from '#l10n/summaries.ts';
import { selectFromStore, storeActions } from '#store/appStore.ts';
import { selectSignedInMemberId } from '#store/member.ts';

const memberId = (): string => selectFromStore(selectSignedInMemberId) ?? '';

async function deletePhoto(): Promise<void> {
  const params = { userId: memberId() };
  // A photo that the server no longer has counts as deleted, so the store is cleared in that case
  // too. On other failures the throw keeps the id in the store.
  assertSuccessOrNotFound(await apiDelete(endpoints.profileImage, { params }));
  storeActions().setProfileImageId(undefined);
}

async function removePhoto(context: TaskContext): Promise<void> {
  const isConfirmed = await context.showModal({
    title: socialTexts.deleteProfileImage,
    message: summariesTexts.cannotBeUndone,
    buttons: [{ label: commonTexts.delete, action: () => true }, { label: commonTexts.cancel }],
  });
  // Without a confirmation nothing is sent and the photo stays in the store, which
  // `showFacebookPicture` relies on.
  if (!isConfirmed) return;
  const message = [commonTexts.error, socialTexts.imageDeleteError] as const;
  await context.save(() => deletePhoto().catch(withErrorMessage(message)));
}

interface Pictures {
  readonly hasPhoto: boolean;
  readonly hasFacebook: boolean;
}

/** Returns the menu for the profile picture. */
export function pictureActions({ hasPhoto, hasFacebook }: Pictures): readonly ActionMenuItem[] {
  const showFacebookPicture = async (context: TaskContext) => {
    if (hasPhoto) await removePhoto(context);
    // Read from the store again, because `hasPhoto` dates from when the menu was built. If the
    // member cancelled the removal, the id is still there and Facebook isn't connected.
    const isPhotoKept = selectFromStore((state) => state.profileImageId !== undefined);
    if (!hasFacebook && !isPhotoKept) await connectFacebook(context, memberId());
  };
  const remove = {
    label: socialTexts.removeCurrentPhoto,
    action: () => void runTask(removePhoto),
    isDestructive: true,
  };
  const disconnect = {
    label: socialTexts.disconnectFromFacebook,
    action: () => void runTask((context) => disconnectFacebook(context, memberId())),
    isDestructive: true,
  };
  const use = {
    label: socialTexts.useFacebookProfilePhoto,
    action: () => void runTask(showFacebookPicture),
  };
  // With a photo, the entries are the same whether or not Facebook is connected. Disconnecting is
  // offered only with Facebook and without a photo.
  if (hasPhoto) return [remove, use];
  return [hasFacebook ? disconnect : use];
}
