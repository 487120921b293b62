import { Bed } from 'lucide';
import { memo } from 'react';
import { AssetImage } from '#design/images/AssetImage.tsx';
import { Icon } from '#design/images/Icon.tsx';
import { AccessoryRequiredIcon } from '#design/rows/AccessoryRequiredIcon.tsx';
import { ListRow } from '#design/rows/ListRow.tsx';
import { Section } from '#design/screen/Section.tsx';
import { commonTexts } from '#l10n/common.ts';
import { detailsTexts } from '#l10n/details.ts';
import { prescribedSetsText } from '#l10n/setTexts.ts';
import type { BlockInfo, BlockMovement } from '#models/builder/blocks.ts';
import { missingAccessories, restMovementId } from '#models/catalogue/movementValues.ts';
import type { EventBreadcrumbs } from '#models/telemetry/events.ts';
import { goTo } from '#navigation/navigator.ts';
import { useFromStore } from '#store/appStore.ts';
import css from './BlockList.module.css';

const MOST_BARS = 6;

/** A little bar for each round, or their number. A warm-up comes before them. */
function Rounds({ block }: { readonly block: BlockInfo }) {
  const hasWarmUp = block.movements.some(({ hasWarmUpSet }) => hasWarmUpSet);
  const count = block.sets - (hasWarmUp ? 1 : 0);
  const isCountable = count > 0 && count <= MOST_BARS;
  return (
    <div className={css.rounds}>
      {isCountable && (
        <figure aria-label={commonTexts.numSets(count)} className={css.bars}>
          {Array.from({ length: count }, (_, at) => (
            <i key={at} />
          ))}
        </figure>
      )}
      {count > MOST_BARS && commonTexts.numSets(count)}
      {hasWarmUp && <span>+{commonTexts.warmUp.replace('-', '')}</span>}
    </div>
  );
}

interface MovementRowProps {
  readonly movement: BlockMovement;
  readonly onTap: () => void;
}

function MovementRow({ movement, onTap }: MovementRowProps) {
  const owned = useFromStore((state) => state.capability?.accessories);
  const { movementId, movementName, imageAssetId, customDescription, accessories } = movement;
  const name = movementName ?? detailsTexts.unknownMovement;
  const isRest = movementId === restMovementId;
  const isMissing = missingAccessories(accessories, owned).size > 0;
  return (
    <ListRow
      leading={
        <span className={css.picture}>
          {isRest ? <Icon of={Bed} /> : <AssetImage assetId={imageAssetId} />}
        </span>
      }
      title={
        <>
          {isMissing && <AccessoryRequiredIcon title={name} />}
          {name}
        </>
      }
      facts={[prescribedSetsText(movement)]}
      onTap={isRest ? undefined : onTap}
    >
      {customDescription && <span className={css.description}>{customDescription}</span>}
    </ListRow>
  );
}

interface BlockListProps {
  readonly blocks: readonly BlockInfo[];
  readonly workoutId: string;
  readonly workoutName: string;
  readonly breadcrumbs?: EventBreadcrumbs | undefined;
}

/** What is done in a workout, in the order in which it is done. */
export const BlockList = memo(({ blocks, workoutId, workoutName, breadcrumbs }: BlockListProps) =>
  blocks.map((block) => (
    <Section key={block.number} title={commonTexts.blockNumber(block.number)}>
      <Rounds block={block} />
      {block.movements.map((movement, at) => (
        <MovementRow
          key={at}
          movement={movement}
          onTap={() =>
            goTo('aboutMovement', {
              movementId: movement.movementId,
              workoutId,
              blockNumber: block.number,
              workoutName,
              setGroup: movement.setGroup,
              extra: breadcrumbs,
            })
          }
        />
      ))}
    </Section>
  )),
);
