import type { ReactNode } from 'react';
import { useId, useLayoutEffect, useRef, useState } from 'react';
import type { FirstHint } from '../layer/useFirstHint.ts';
import { Coverable } from '../screen/Coverable.tsx';
import { ErrorBoundary } from '../screen/ErrorBoundary.tsx';
import { scrollParentOf } from '../screen/scrollParentOf.ts';
import type { TabBarProps } from './TabBar.tsx';
import { TabBar } from './TabBar.tsx';
import css from './TabsView.module.css';

interface Tab {
  readonly name: string;
  /** Shown before the name. Its label is part of the tab's name for screen readers. */
  readonly icon?: ReactNode;
  /** A tooltip that explains the tab while another one is open. */
  readonly hint?: FirstHint | undefined;
  readonly page: ReactNode;
}

interface TabsViewProps extends Pick<TabBarProps, 'ref' | 'spacing' | 'badgeTabs'> {
  readonly tabs: readonly Tab[];
  /** Index of the tab that is open at first. */
  readonly initialIndex?: number | undefined;
  /** Renders all pages at once, and keeps the state and scroll position of each. */
  readonly keepPagesAlive?: boolean | undefined;
  /** True if there is more content below the tabs. They don't fill the page then. */
  readonly hasMoreBelow?: boolean | undefined;
  readonly onTabSelected?: ((index: number) => void) | undefined;
}

interface TabPageProps {
  readonly isOpen: boolean;
  readonly labelledBy: string;
  readonly children: ReactNode;
}

const TabPage = ({ isOpen, labelledBy, children }: TabPageProps) => (
  <div role="tabpanel" aria-labelledby={labelledBy} hidden={!isOpen} className={css.page}>
    <Coverable isOnTop={isOpen}>
      <ErrorBoundary>{children}</ErrorBoundary>
    </Coverable>
  </div>
);

/** Returns the height of the part that has scrolled behind the tabs, in pixels. */
const depthOf = (pages: HTMLElement): number =>
  pages.previousElementSibling!.getBoundingClientRect().bottom - pages.getBoundingClientRect().top;

/** Tabs, and the page of the selected one. */
export function TabsView({
  tabs,
  initialIndex = 0,
  keepPagesAlive = false,
  hasMoreBelow = false,
  onTabSelected,
  ...bar
}: TabsViewProps) {
  const id = useId();
  const pages = useRef<HTMLDivElement>(null);
  const depths = useRef<number[]>([]);
  const [{ chosen, isDeep }, show] = useState({ chosen: initialIndex, isDeep: false });
  const current = Math.min(chosen, tabs.length - 1);

  const select = (index: number, changed: boolean) => {
    if (changed) {
      const depth = depthOf(pages.current!);
      depths.current[current] = depth;
      show({ chosen: index, isDeep: depth > 0 });
    }
    onTabSelected?.(index);
  };
  useLayoutEffect(() => {
    const depth = depths.current[current] ?? 0;
    if (!keepPagesAlive || depth <= 0) return;
    scrollParentOf(pages.current!).scrollTop += depth - depthOf(pages.current!);
  }, [current, keepPagesAlive]);

  return (
    <>
      <TabBar
        {...bar}
        id={id}
        testKey="e2e:tabs-view"
        tabNames={tabs.map(({ name }) => name)}
        icons={tabs.map(({ icon }) => icon)}
        hints={tabs.map(({ hint }) => hint)}
        selectedIndex={current}
        onTabSelected={select}
      />
      <div
        ref={pages}
        className={`${css.pages} ${hasMoreBelow ? '' : css.filling} ${isDeep ? css.deep : ''}`}
      >
        {tabs.map(
          ({ page }, index) =>
            (keepPagesAlive || index === current) && (
              <TabPage key={index} isOpen={index === current} labelledBy={`${id}-${index}`}>
                {page}
              </TabPage>
            ),
        )}
      </div>
    </>
  );
}
