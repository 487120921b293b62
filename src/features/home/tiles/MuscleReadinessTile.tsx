/*
 * Draws the muscle map of the signed-in member on a card that opens the muscle readiness page.
 * Both inputs come from the store and have a fallback, so the card renders at once instead of
 * waiting for data.
 */
import { ChevronRight } from 'lucide';
import { MuscleMapPair } from '#design/cards/MuscleMapPair.tsx';
import { Icon } from '#design/images/Icon.tsx';
import { FittedText } from '#design/text/FittedText.tsx';
import { commonTexts } from '#l10n/common.ts';
import { homeTexts } from '#l10n/home.ts';
import { goTo } from '#navigation/navigator.ts';
import { useFromStore } from '#store/appStore.ts';
import { selectSignedInMember } from '#store/member.ts';
import { HomeCard } from './HomeCard.tsx';
import css from './MuscleReadinessTile.module.css';

/** Shows how well the member's muscles have recovered. */
export function MuscleReadinessTile() {
  const muscles = useFromStore((state) => state.muscleReadiness);
  // Covers both a missing member and a member without a gender. The value also ends up in the test
  // ID of the map, so that ID differs between members.
  const gender = useFromStore((state) => selectSignedInMember(state)?.gender) ?? 'nonBinary';
  // Without readiness data the map gets an empty list and is still drawn.
  return (
    <HomeCard
      label={commonTexts.muscleReadiness}
      testKey="MuscleReadinessTile"
      className={css.tile}
      onTap={() => goTo('muscleReadiness', {})}
    >
      <div className={css.words}>
        <h2 className={css.title}>
          <FittedText lines={2} smallest={12}>
            {commonTexts.muscleReadiness}
          </FittedText>
        </h2>
        <span className={css.more}>
          {homeTexts.seeYours} <Icon of={ChevronRight} size={16} />
        </span>
      </div>
      <div data-testid={`muscle_readiness_tile_muscle_view_${gender}`} className={css.muscles}>
        <MuscleMapPair mode="readiness" muscles={muscles ?? []} />
      </div>
    </HomeCard>
  );
}
