import { accessoryIcons } from '#design/images/accessoryIcons.ts';
import { Icon } from '#design/images/Icon.tsx';
import { accessoryName } from '#l10n/accessoryTexts.ts';
import { missingAccessories } from '#models/catalogue/movementValues.ts';
import type { Accessory } from '#models/catalogue/traits.ts';
import { useFromStore } from '#store/appStore.ts';
import css from './AccessoryIcons.module.css';

interface AccessoryIconsProps {
  /** Undefined while they are loading. The icons then keep their place. */
  readonly needed: ReadonlySet<Accessory> | undefined;
  /** Accessories of the item that is currently shown. */
  readonly highlighted?: ReadonlySet<Accessory> | undefined;
}

/** Shows the accessories that a workout needs. Those that the member doesn't own are orange. */
export function AccessoryIcons({ needed, highlighted }: AccessoryIconsProps) {
  const owned = useFromStore((state) => state.capability?.accessories);
  const missing = missingAccessories(needed ?? [], owned);
  const shown = [...accessoryIcons].filter(([accessory]) => needed?.has(accessory));
  if (needed && shown.length === 0) return null;
  return (
    <span className={css.row}>
      {shown.map(([accessory, icon]) => (
        <Icon
          key={accessory}
          of={icon}
          label={accessoryName(accessory)}
          testKey={`e2e:${accessory}-accessory-item`}
          className={`${missing.has(accessory) ? css.missing : ''} ${highlighted?.has(accessory) ? css.highlighted : ''}`}
        />
      ))}
    </span>
  );
}
