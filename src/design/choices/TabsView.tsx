import type { ReactNode } from 'react';
import { useId, useLayoutEffect, useRef, useState } from 'react';
import type { FirstHint } from '../layer/useFirstHint.ts';
import { Coverable } from '../screen/Coverable.tsx';
import { ErrorBoundary } from '../screen/ErrorBoundary.tsx';
import { scrollerAround } from '../screen/scrollerAround.ts';
import type { TabBarProps } from './TabBar.tsx';
import { TabBar } from './TabBar.tsx';
import css from './TabsView.module.css';

interface Tab {
  readonly name: string;
  /** Before the name; what it says is said with it. */
  readonly icon?: ReactNode;
  /** Leads to it as long as another one is open. */
  readonly hint?: FirstHint | undefined;
  readonly page: ReactNode;
}

interface TabsViewProps extends Pick<TabBarProps, 'spacing' | 'badgeTabs'> {
  readonly tabs: readonly Tab[];
  /** Which one is open at first. */
  readonly initialIndex?: number | undefined;
  /** Draws all pages at once, and keeps what the member did and how far they scrolled in each. */
  readonly keepPagesAlive?: boolean | undefined;
  /** The page goes on below them: they take no more room than they need. */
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

/** How much of the pages has scrolled away behind the tabs. */
const depthOf = (pages: HTMLElement): number =>
  pages.previousElementSibling!.getBoundingClientRect().bottom - pages.getBoundingClientRect().top;

/** Tabs, and the page of the one that is selected. */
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
    scrollerAround(pages.current!).scrollTop += depth - depthOf(pages.current!);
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
