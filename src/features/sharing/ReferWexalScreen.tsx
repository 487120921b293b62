/*
 * Lists the ways to tell others about the product. Two rows lead to pages of their own, and a
 * third, present only while its feature flag is on, starts the room view as a task.
 */
import { useTask } from '#design/hooks/useTask.ts';
import { ListRow } from '#design/rows/ListRow.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { viewInRoom } from '#features/placement/openRoom.ts';
import { commonTexts } from '#l10n/common.ts';
import { sharingTexts } from '#l10n/sharing.ts';
import { goTo } from '#navigation/navigator.ts';
import { useFeatureFlag } from '#store/featureFlags.ts';

export function ReferWexalScreen() {
  const hasAr = useFeatureFlag('mobile_wexal_ar');
  // The argument of view is passed on to viewInRoom. The row ignores the returned promise, hence
  // the void.
  const [, view] = useTask(viewInRoom);
  return (
    <PageScaffold title={commonTexts.referWexal} edgeToEdge>
      <ListRow title={sharingTexts.demoWithAFriend} onTap={() => goTo('referWexalDemo', {})} />
      <ListRow title={sharingTexts.referralProgram} onTap={() => goTo('referral', {})} />
      {hasAr && (
        <ListRow
          title={sharingTexts.viewInRoomWithWexalAR}
          onTap={() => void view('arWexalSettings')}
        />
      )}
    </PageScaffold>
  );
}
