import type { ReactElement } from 'react';
import { useEffect, useEffectEvent, useRef } from 'react';
import { followSightOf } from '#design/measure/followSightOf.ts';
import { LongWait, Waiting } from './Loaded.tsx';
import { LoadErrorPanel } from './LoadErrorPanel.tsx';
import css from './PagedList.module.css';
import type { Pages } from './usePages.ts';

interface PagedListProps<Item> {
  readonly pages: Pages;
  /** All that is there so far. */
  readonly items: readonly Item[] | undefined;
  /** Shown when there is nothing at all; null where the page has words of its own. */
  readonly empty: ReactElement | null;
  /** Older ones come above: a conversation. */
  readonly growsUpwards?: boolean | undefined;
  /** Draws a row, with its key. */
  readonly children: (item: Item) => ReactElement;
  readonly className?: string | undefined;
}

interface ListEndProps extends Pick<Pages, 'busy' | 'loadMore'> {
  /** Another one for each page: one that comes at once is never seen to be busy. */
  readonly next?: unknown;
  /** The list grows upwards. */
  readonly isAbove?: boolean | undefined;
}

/** The end of what is there: asks for more when the member comes near. */
export function ListEnd({ busy, next, loadMore, isAbove = false }: ListEndProps) {
  const outpost = useRef<HTMLDivElement>(null);
  const ask = useEffectEvent(loadMore);
  useEffect(() => {
    if (busy) return;
    return followSightOf(outpost.current!, (isInSight) => isInSight && ask());
  }, [busy, next]);
  return (
    <div aria-busy={busy} className={`${css.end} ${isAbove ? css.above : ''}`}>
      <div ref={outpost} className={css.outpost} />
      <Waiting />
    </div>
  );
}

/** Where the next page has failed: it can be tried again, and is whenever the member comes back. */
function FailedEnd({ onRetry }: { readonly onRetry: () => void }) {
  const place = useRef<HTMLDivElement>(null);
  const retry = useEffectEvent(onRetry);
  useEffect(() => {
    let wasAway = false;
    return followSightOf(place.current!, (isInSight) => {
      if (isInSight && wasAway) retry();
      wasAway = !isInSight;
    });
  }, []);
  return (
    <>
      <div ref={place} />
      <LoadErrorPanel onRetry={onRetry} />
    </>
  );
}

/** A list that grows as the member scrolls. */
export function PagedList<Item>({
  pages,
  items = [],
  empty,
  growsUpwards = false,
  children,
  className,
}: PagedListProps<Item>) {
  const rows = items.map(children);
  const end = (
    <>
      {pages.error !== undefined && <FailedEnd onRetry={pages.loadMore} />}
      {pages.error === undefined && pages.next && <ListEnd {...pages} isAbove={growsUpwards} />}
    </>
  );
  return (
    <>
      {growsUpwards && end}
      {rows.length > 0 && (
        <ul className={className}>
          {rows.map((row) => (
            <li key={row.key}>{row}</li>
          ))}
        </ul>
      )}
      {pages.busy && !pages.next && rows.length === 0 && <LongWait />}
      {!growsUpwards && end}
      {!pages.busy && !pages.next && rows.length === 0 && empty}
    </>
  );
}
