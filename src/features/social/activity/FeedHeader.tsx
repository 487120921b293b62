/*
 * Renders the bar above the friends feed, with the follow counts of the signed-in member and a
 * button that opens the friend search. The button doesn't depend on loaded data.
 */
import { AppButton } from '#design/buttons/AppButton.tsx';
import { useNarrowScreen } from '#design/measure/screenWidth.ts';
import { socialTexts } from '#l10n/social.ts';
import { goTo } from '#navigation/navigator.ts';
import { useFromStore } from '#store/appStore.ts';
import { useMemberId } from '#store/member.ts';
import { FollowCounts } from '../members/FollowCounts.tsx';
import css from './FeedHeader.module.css';

/** Shows how many friends the member has, and a button to find more. */
export function FeedHeader() {
  const userId = useMemberId();
  // False or undefined until the store has an entry for this member. The counts are left out until
  // then, so that missing statistics don't look like zero friends.
  const isKnown = useFromStore((state) => state.relationshipStats?.has(userId));
  return (
    <div className={css.header}>
      {isKnown && <FollowCounts userId={userId} />}
      <span className={css.find}>
        <AppButton
          size="small"
          kind="secondary"
          label={socialTexts.findFriends}
          minWidth={useNarrowScreen() ? 113 : 133}
          cta={{ buttonText: socialTexts.findFriends }}
          onTap={() => goTo('findFriends', {})}
        />
      </span>
    </div>
  );
}
