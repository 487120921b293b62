/*
 * Connects the visibility editor to the member's saved permissions. The screen loads the profile
 * and hands the load to `ProfileVisibilityEditor`, which lays out the items and calls back for a
 * toggle per item. Each toggle reads its saved value from the store and overlays it with changes
 * that are not saved yet. These changes are shared by all toggles, so that several taps lead to
 * one request.
 */
import { Tappable } from '#design/buttons/Tappable.tsx';
import { MemberAvatar } from '#design/cards/MemberAvatar.tsx';
import { useLoad } from '#design/hooks/useLoad.ts';
import { useOptimisticValue } from '#design/hooks/useOptimisticValue.ts';
import { openActionDialog } from '#design/layer/openActionDialog.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { changePermissions } from '#features/profile/changePermissions.ts';
import { commonTexts } from '#l10n/common.ts';
import { socialTexts } from '#l10n/social.ts';
import type { Permissions } from '#models/social/member.ts';
import { useFromStore } from '#store/appStore.ts';
import { selectSignedInMember, useMemberId } from '#store/member.ts';
import { selectIsProfilePublic } from '../selectors.ts';
import css from './EditProfileScreen.module.css';
import { loadOwnProfile } from './ownProfileRequests.ts';
import { pictureActions } from './pictureActions.ts';
import type { ProfileItem } from './ProfileVisibilityEditor.tsx';
import { ProfileVisibilityEditor } from './ProfileVisibilityEditor.tsx';
import { VisibilityToggle } from './VisibilityToggle.tsx';

/**
 * The optimistic value is a patch and not the full permissions, so the saved state is an empty
 * patch. A constant keeps its identity the same across renders.
 */
const noChanges: Partial<Permissions> = {};

/** Changes the visibility of an item. Changes in quick succession are saved together. */
function SavedVisibility({ item, title }: { readonly item: ProfileItem; readonly title: string }) {
  const memberId = useMemberId();
  const saved = useFromStore((state) => state.userPermissions?.[item]);
  // The toggles use the same key and therefore the same patch. Hiding the location and then the
  // strength score within 300 ms yields `{ location: 'private', strengthScore: 'private' }`, saved
  // once.
  const [changes, choose] = useOptimisticValue('profileVisibility', {
    savedValue: noChanges,
    save: (patch) => changePermissions(memberId, patch),
    failure: socialTexts.userPermissionsSettingsError,
    debounceMs: 300,
  });
  // A pending change wins over the saved value, and an item with neither counts as hidden.
  // `onChange` extends the existing patch, because a patch with just the new item would drop
  // earlier changes that still wait to be saved.
  return (
    <VisibilityToggle
      item={item}
      title={title}
      isVisible={(changes[item] ?? saved) === 'public'}
      onChange={(isVisible) =>
        void choose({ ...changes, [item]: isVisible ? 'public' : 'private' })
      }
    />
  );
}

/**
 * The avatar opens a dialog whose actions depend on whether the member has a photo and a linked
 * Facebook account.
 */
function Picture() {
  const hasPhoto = useFromStore((state) => state.profileImageId !== undefined);
  const hasFacebook = useFromStore((state) => state.socialSettings?.facebookId !== undefined);
  return (
    <Tappable
      label={commonTexts.profile}
      onTap={() =>
        void openActionDialog(pictureActions({ hasPhoto, hasFacebook }), socialTexts.profilePicture)
      }
      className={css.picture}
    >
      <MemberAvatar size={120} />
    </Tappable>
  );
}

/** Shows the member's own profile, and lets them hide parts of it. */
export function EditProfileScreen() {
  const username = useFromStore(selectSignedInMember)?.username;
  // Anything but a public profile reduces the editor to the items that also matter for hidden
  // profiles.
  const isPublic = useFromStore(selectIsProfilePublic);
  // The picture and the name don't wait for this load. The editor alone shows its progress or
  // failure.
  const load = useLoad(loadOwnProfile, useMemberId());
  return (
    <PageScaffold title={socialTexts.editProfile}>
      <div className={css.member}>
        <Picture />
        {username && <h2 className={css.name}>{username}</h2>}
      </div>
      <ProfileVisibilityEditor
        load={load}
        isProfileHidden={!isPublic}
        renderToggle={(item, title) => <SavedVisibility item={item} title={title} />}
      />
    </PageScaffold>
  );
}
