import type { KeyboardEvent, ReactNode, Ref } from 'react';
import { useId, useImperativeHandle, useLayoutEffect, useRef } from 'react';
import { commonTexts } from '#l10n/common.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import { Tappable } from '../buttons/Tappable.tsx';
import { focusOn } from '../focus/focusOn.ts';
import type { FirstHint } from '../layer/useFirstHint.ts';
import { useFirstHint } from '../layer/useFirstHint.ts';
import { scrollBehavior } from '../motion/reducedMotion.ts';
import { slugify } from '../testKey.ts';
import css from './TabBar.module.css';
import { indexByKey, showTab } from './TabBarMoves.ts';

/** Selects a tab from outside the tab bar, with the same effects as a tap on it. */
export interface TabSelector {
  readonly selectTab: (index: number) => void;
}

export interface TabBarProps {
  readonly ref?: Ref<TabSelector> | undefined;
  readonly tabNames: readonly string[];
  /** Icons before the names. Their labels are part of the tabs' names for screen readers. */
  readonly icons?: readonly ReactNode[] | undefined;
  readonly selectedIndex: number;
  /** Called for every tap. `changed` is false if the tab was already open. */
  readonly onTabSelected: (index: number, changed: boolean) => void;
  /**
   * Distribution of the tabs on the bar. With `start`, or if they don't fit, the member can scroll
   * them.
   */
  readonly spacing?: 'start' | 'between' | 'around' | undefined;
  /** Indices of the tabs with new content. They have a dot until they are opened. */
  readonly badgeTabs?: readonly number[] | undefined;
  /** Tooltips that explain tabs and open by themselves, except for the open tab. */
  readonly hints?: readonly (FirstHint | undefined)[] | undefined;
  readonly testKey?: string | undefined;
  /** Prefix of the tabs' ids, for elements that are labeled by a tab. */
  readonly id?: string | undefined;
}

const testKeyOf = (name: string, isSwiped: boolean) =>
  isSwiped ? `e2e:${name.replaceAll(' ', '-')}-tab` : `e2e:tab-${slugify(name)}`;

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
 * Tabs below the title bar, or in the content of a page, where they stick below the title bar while
 * the content scrolls.
 */
export function TabBar({
  ref,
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
  const element = useRef<HTMLDivElement>(null);
  const bar = useRef<HTMLDivElement>(null);

  const lastIndex = useRef(selectedIndex);
  useLayoutEffect(() => {
    showTab(bar.current!, selectedIndex, lastIndex.current);
    lastIndex.current = selectedIndex;
  }, [selectedIndex]);

  /** Scrolls to the start of the tab's content if the previous tab was scrolled further. */
  const returnToStart = (isInstant: boolean) => {
    const isPinned =
      element.current!.getBoundingClientRect().top < bar.current!.getBoundingClientRect().top;
    if (isPinned)
      element.current!.scrollIntoView({ behavior: isInstant ? 'instant' : scrollBehavior() });
  };
  const select = (index: number) => {
    const changed = index !== selectedIndex;
    onTabSelected(index, changed);
    returnToStart(changed);
    if (!changed) return;
    const [previousTab, tabName] = [tabNames[selectedIndex], tabNames[index]];
    logAnalyticsEvent('tabSelected', { previousTab, tabName });
  };
  const focusAndSelect = (index: number) => {
    focusOn(bar.current!.children[index] as HTMLElement);
    select(index);
  };
  useImperativeHandle(ref, () => ({ selectTab: focusAndSelect }));
  const selectByKey = (event: KeyboardEvent) => {
    const index = indexByKey(event.key, selectedIndex, tabNames.length);
    if (index === undefined) return;
    event.preventDefault();
    focusAndSelect(index);
  };

  return (
    <>
      <div ref={element} className={css.place} />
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
