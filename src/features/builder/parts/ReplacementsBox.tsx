/*
 * Offers movements that can take the place of one in the workout, grouped by reason. The box loads
 * the suggestions, shows the first few of one reason and can open a page with all of them. That
 * page gets the loaded suggestions along with the replaced movement, and it uses the same filter
 * and row from here, so both places open the settings in the same way.
 */
import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { readBody } from '#api/request/response.ts';
import { AppButton } from '#design/buttons/AppButton.tsx';
import { useLoad } from '#design/hooks/useLoad.ts';
import { DropdownSection } from '#design/rows/DropdownSection.tsx';
import { AsyncContent } from '#design/screen/AsyncContent.tsx';
import { MovementRow } from '#features/content/MovementRow.tsx';
import { builderTexts } from '#l10n/builder.ts';
import { MovementSuggestions } from '#models/builder/replacements.ts';
import type { Movement } from '#models/catalogue/movement.ts';
import type { MovementReplacementsExtra } from '#models/navigation/extras.ts';
import { goTo } from '#navigation/navigator.ts';
import { useMemberId } from '#store/member.ts';
import css from './BlockCard.module.css';

const MAX_SHOWN = 6;
/**
 * Compared with the sum over all reasons, not with the number of rows shown. Lists of 3 and 1
 * movements give 4, so the button appears although only the 3 of the first list are visible.
 */
const ENOUGH_FOR_MORE = 4;

async function loadReplacements(userId: string, replace: string) {
  const response = await apiRequest(endpoints.movementReplacements, {
    params: { userId },
    query: { replace },
  });
  return readBody(response, MovementSuggestions);
}

/**
 * A movement with several reasons appears in the list of each of them. The order of the
 * suggestions is kept.
 */
export const movementsFor = (
  reason: string,
  { suggestions }: MovementSuggestions,
): readonly Movement[] =>
  suggestions.filter((one) => one.reasons.includes(reason)).map(({ movement }) => movement);

/** The movement that can be replaced, with its current settings. */
type Replaced = Omit<MovementReplacementsExtra, 'suggestions'>;

interface ReplacementRowProps {
  readonly movement: Movement;
  readonly replaced: Replaced;
}

/** Opens the settings of a movement that can replace another one. */
export function ReplacementRow({ movement, replaced }: ReplacementRowProps) {
  // The id and `countReps` come from the new movement, but the block and the number of sets come
  // from the replaced one. The old item travels along as `extra`, so the settings page can use it.
  const { id, countReps, imageAssetId } = movement;
  const { blockNumber, numSets, item } = replaced;
  return (
    <MovementRow
      movement={movement}
      onTap={() =>
        goTo('editMovement', {
          movementId: id,
          blockNumber,
          numSets,
          countReps,
          action: 'replace',
          heroTag: imageAssetId,
          screenName: 'editMovementForReplacement',
          extra: item,
        })
      }
    />
  );
}

function Replacements(replaced: Replaced) {
  // An item without a movement gives an empty id, because the loader needs a string.
  const load = useLoad(loadReplacements, useMemberId(), replaced.item.movement?.id ?? '');
  return (
    <AsyncContent load={load} value={load.result}>
      {(suggestions) => {
        // One list for each reason, in the order of `reasons`. The box shows only the first list
        // that isn't empty.
        const lists = suggestions.reasons.map((reason) => movementsFor(reason, suggestions));
        const first = lists.find((movements) => movements.length > 0) ?? [];
        // Counts a movement once for each of its reasons, so the sum can be higher than the number
        // of different movements. Zero means that every list is empty, and then the fallback of
        // `first` isn't shown.
        const total = lists.reduce((sum, { length }) => sum + length, 0);
        if (total === 0) return <p className={css.nothing}>{builderTexts.numMovements(0)}</p>;
        return (
          <>
            {first.slice(0, MAX_SHOWN).map((movement) => (
              <ReplacementRow key={movement.id} movement={movement} replaced={replaced} />
            ))}
            {total >= ENOUGH_FOR_MORE && (
              <AppButton
                kind="text"
                upperCase
                fullWidth
                label={builderTexts.viewMore}
                onTap={() => goTo('movementReplacements', { extra: { ...replaced, suggestions } })}
              />
            )}
          </>
        );
      }}
    </AsyncContent>
  );
}

/** A collapsible list of movements that can replace this one. It loads when the member opens it. */
export const ReplacementsBox = (replaced: Replaced) => (
  <DropdownSection title={builderTexts.movementReplacements} className={css.replacements}>
    <Replacements {...replaced} />
  </DropdownSection>
);
