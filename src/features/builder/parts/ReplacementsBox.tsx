import { endpoints } from '#api/endpoints.ts';
import { bodyOf } from '#api/request/answer.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { AppButton } from '#design/buttons/AppButton.tsx';
import { AssetImage } from '#design/images/AssetImage.tsx';
import { DropdownSection } from '#design/rows/DropdownSection.tsx';
import { ListRow } from '#design/rows/ListRow.tsx';
import { Loaded } from '#design/screen/Loaded.tsx';
import { useLoad } from '#design/screen/useLoad.ts';
import { builderTexts } from '#l10n/builder.ts';
import type { BlockItemData } from '#models/builder/draft.ts';
import { MovementSuggestions } from '#models/builder/replacements.ts';
import type { Movement } from '#models/catalogue/movement.ts';
import { movementDisplayName } from '#models/catalogue/movementValues.ts';
import { goTo } from '#navigation/navigator.ts';
import { useMemberId } from '#store/member.ts';
import css from './BlockCard.module.css';

const MOST_SHOWN = 6;
const ENOUGH_FOR_MORE = 4;

async function loadReplacements(userId: string, replace: string) {
  const answer = await apiRequest(endpoints.movementReplacements, {
    params: { userId },
    query: { replace },
  });
  const { reasons, suggestions } = bodyOf(answer, MovementSuggestions);
  return new Map(
    reasons.map((reason) => [
      reason,
      suggestions.filter((one) => one.reasons.includes(reason)).map(({ movement }) => movement),
    ]),
  );
}

interface ReplacementRowProps {
  readonly movement: Movement;
  readonly onPick: (movement: Movement) => void;
}

export const ReplacementRow = ({ movement, onPick }: ReplacementRowProps) => (
  <ListRow
    title={movementDisplayName(movement)}
    leading={
      <span className={css.picture}>
        <AssetImage assetId={movement.imageAssetId} />
      </span>
    }
    onTap={() => onPick(movement)}
  />
);

interface ReplacementsProps {
  readonly blockNumber: number;
  readonly numSets: number;
  /** With the settings as they are now. */
  readonly item: BlockItemData;
}

function Replacements({ blockNumber, numSets, item }: ReplacementsProps) {
  const load = useLoad(loadReplacements, useMemberId(), item.movement?.id ?? '');
  const onPick = ({ id, countReps, imageAssetId }: Movement) =>
    goTo('editMovement', {
      movementId: id,
      blockNumber,
      numSets,
      countReps,
      action: 'replace',
      heroTag: imageAssetId,
      screenName: 'editMovementForReplacement',
      extra: item,
    });
  return (
    <Loaded load={load} value={load.result}>
      {(byReason) => {
        const lists = [...byReason.values()];
        const first = lists.find((movements) => movements.length > 0) ?? [];
        const total = lists.reduce((sum, { length }) => sum + length, 0);
        const reasons = [...byReason.keys()];
        if (total === 0) return <p className={css.nothing}>{builderTexts.numMovements(0)}</p>;
        return (
          <>
            {first.slice(0, MOST_SHOWN).map((movement) => (
              <ReplacementRow key={movement.id} movement={movement} onPick={onPick} />
            ))}
            {total >= ENOUGH_FOR_MORE && (
              <AppButton
                kind="text"
                upperCase
                fullWidth
                label={builderTexts.viewMore}
                onTap={() =>
                  goTo('movementReplacements', {
                    extra: { reasons, suggestionsByReason: byReason, onPick },
                  })
                }
              />
            )}
          </>
        );
      }}
    </Loaded>
  );
}

/** What could be done in place of a movement, once the member wants to know. */
export const ReplacementsBox = (props: ReplacementsProps) => (
  <DropdownSection title={builderTexts.movementReplacements} className={css.replacements}>
    <Replacements {...props} />
  </DropdownSection>
);
