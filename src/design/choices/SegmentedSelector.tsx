import { useId, useRef } from 'react';
import { useNarrowScreen } from '../measure/screenWidth.ts';
import { useMeasureText } from '../measure/useMeasureText.ts';
import { useSize } from '../measure/useSize.ts';
import { FittedText } from '../text/FittedText.tsx';
import { ChoiceGroup } from './ChoiceGroup.tsx';
import { Mark } from './Mark.tsx';
import css from './SegmentedSelector.module.css';
import { segmentWidths } from './segmentWidths.ts';

interface SegmentedSelectorProps<Item> {
  /** Name of the group for screen readers. */
  readonly label: string;
  readonly items: readonly Item[];
  readonly selected: Item;
  readonly onSelected: (item: Item) => void;
  readonly textOf: (item: Item) => string;
  /** Returns a text for screen readers that replaces the visible one. */
  readonly spokenTextOf?: ((item: Item) => string) | undefined;
  /** Returns false for a disabled option. By default, all are enabled. */
  readonly isEnabled?: ((item: Item) => boolean) | undefined;
}

/** A row of options, one of which is always selected. */
export function SegmentedSelector<Item>({
  label,
  items,
  selected,
  onSelected,
  textOf,
  spokenTextOf,
  isEnabled = () => true,
}: SegmentedSelectorProps<Item>) {
  const sizeGroup = useId();
  const box = useRef<HTMLDivElement>(null);
  const total = useSize(box)?.width;
  const measureText = useMeasureText();
  const margins = useNarrowScreen() ? 16 : 32;
  const natural = items.map((item) => measureText(textOf(item), 'textStyleMedium14').width);
  const widths = segmentWidths(
    natural.map((width) => Math.ceil(width) + margins),
    total ?? 0,
  );
  const index = items.indexOf(selected);
  const left = widths.slice(0, index).reduce((sum, width) => sum + width, 0);
  return (
    <div ref={box} className={css.selector}>
      {total !== undefined && index >= 0 && (
        <span className={css.pill} style={{ width: widths[index], translate: left }} />
      )}
      <ChoiceGroup label={label} className={css.segments}>
        {items.map((item, position) => {
          const text = textOf(item);
          return (
            <label key={text} className={css.segment} style={{ width: widths[position] }}>
              <Mark
                isSingle
                variant="cover"
                value={position === index}
                label={spokenTextOf?.(item)}
                testKey={`e2e:${text.toLowerCase().replaceAll(' ', '_')}_button`}
                onChange={isEnabled(item) ? (isNew) => isNew && onSelected(item) : undefined}
              />
              {/* The key changes with the member's text size, so that the text is fitted again. */}
              <FittedText key={natural[position]} lines={2} smallest={8} sizeGroup={sizeGroup}>
                {text}
              </FittedText>
            </label>
          );
        })}
      </ChoiceGroup>
    </div>
  );
}
