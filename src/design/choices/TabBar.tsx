import type { KeyboardEvent, ReactNode } from 'react';
import { useId, useLayoutEffect, useRef } from 'react';
import { commonTexts } from '#l10n/common.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import { Tappable } from '../buttons/Tappable.tsx';
import { focusOn } from '../focus/focusOn.ts';
import type { FirstHint } from '../layer/useFirstHint.ts';
import { useFirstHint } from '../layer/useFirstHint.ts';
import { smoothly } from '../motion/isStill.ts';
import { inTestKey } from '../testKey.ts';
import css from './TabBar.module.css';
import { indexByKey, showTab } from './TabBarMoves.ts';

export interface TabBarProps {
  readonly tabNames: readonly string[];
  /** Stand before the names, and say what these leave out. */
  readonly icons?: readonly ReactNode[] | undefined;
  readonly selectedIndex: number;
  /** Told of every tap, and whether it is on another tab than the open one. */
  readonly onTabSelected: (index: number, changed: boolean) => void;
  /** How the tabs are spread over the bar. With `start`, and where they don't fit, they are swiped. */
  readonly spacing?: 'start' | 'between' | 'around' | undefined;
  /** Tabs with something new: a dot says so until they are opened. */
  readonly badgeTabs?: readonly number[] | undefined;
  /** Explain tabs unasked, unless these are open. */
  readonly hints?: readonly (FirstHint | undefined)[] | undefined;
  readonly testKey?: string | undefined;
  /** Begins the ids of the tabs, for what names itself after them. */
  readonly id?: string | undefined;
}

const testKeyOf = (name: string, isSwiped: boolean) =>
  isSwiped ? `e2e:${name.replaceAll(' ', '-')}-tab` : `e2e:tab-${inTestKey(name)}`;

interface TabNameProps {
  readonly name: string;
  readonly icon: ReactNode;
  readonly hint: FirstHint | undefined;
}

function TabName({ name, icon, hint }: TabNameProps) {
  const text = useRef<HTMLSpanElement>(null);
  useFirstHint(text, hint);
  return (
    <span ref={text} data-name={name} className={css.name}>
      {icon}
      {name}
    </span>
  );
}

/**
 * Tabs below the title bar, or among the content of a page: there they stay below the bar while the
 * content scrolls on.
 */
export function TabBar({
  tabNames,
  icons = [],
  selectedIndex,
  onTabSelected,
  spacing = 'start',
  badgeTabs = [],
  hints = [],
  testKey = 'e2e:tab-list-view',
  id: givenId,
}: TabBarProps) {
  const ownId = useId();
  const id = givenId ?? ownId;
  const place = useRef<HTMLDivElement>(null);
  const bar = useRef<HTMLDivElement>(null);

  const lastIndex = useRef(selectedIndex);
  useLayoutEffect(() => {
    showTab(bar.current!, selectedIndex, lastIndex.current);
    lastIndex.current = selectedIndex;
  }, [selectedIndex]);

  /** The content of a tab begins right below the tabs, however far the last one was scrolled. */
  const returnToStart = (isInstant: boolean) => {
    const isPinned =
      place.current!.getBoundingClientRect().top < bar.current!.getBoundingClientRect().top;
    if (isPinned) place.current!.scrollIntoView({ behavior: isInstant ? 'instant' : smoothly() });
  };
  const select = (index: number) => {
    const changed = index !== selectedIndex;
    onTabSelected(index, changed);
    returnToStart(changed);
    if (!changed) return;
    const [previousTab, tabName] = [tabNames[selectedIndex], tabNames[index]];
    logAnalyticsEvent('tabSelected', { previousTab, tabName });
  };
  const selectByKey = (event: KeyboardEvent) => {
    const index = indexByKey(event.key, selectedIndex, tabNames.length);
    if (index === undefined) return;
    event.preventDefault();
    focusOn(bar.current!.children[index] as HTMLElement);
    select(index);
  };

  return (
    <>
      <div ref={place} className={css.place} />
      <div
        ref={bar}
        role="tablist"
        data-testid={testKey}
        className={`${css.bar} ${css[spacing]} ${tabNames.length === 2 ? css.pair : ''}`}
      >
        {tabNames.map((name, index) => {
          const isSelected = index === selectedIndex;
          const hasBadge = badgeTabs.includes(index) && !isSelected;
          return (
            <Tappable
              key={index}
              role="tab"
              id={`${id}-${index}`}
              aria-selected={isSelected}
              tabIndex={isSelected ? 0 : -1}
              label={icons[index] ? undefined : name}
              aria-describedby={hasBadge ? `${id}-${index}-badge` : undefined}
              testKey={testKeyOf(name, spacing === 'start')}
              className={css.tab}
              onTap={() => select(index)}
              onKeyDown={selectByKey}
            >
              <TabName
                name={name}
                icon={icons[index]}
                hint={isSelected ? undefined : hints[index]}
              />
              {hasBadge && (
                <span id={`${id}-${index}-badge`} className={css.badge}>
                  {commonTexts.newLabel}
                </span>
              )}
            </Tappable>
          );
        })}
      </div>
    </>
  );
}
