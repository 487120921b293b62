import type { ReactNode } from 'react';
import { useContext, useDeferredValue, useMemo } from 'react';
import { OnTopContext, PageContext, usePageOnTop } from '#navigation/pageLife.ts';

interface CoverableProps {
  readonly isOnTop: boolean;
  /** Unless it is that of what lies around it. */
  readonly place?: string;
  readonly isLeft?: boolean;
  readonly children: ReactNode;
}

/**
 * A page, or a tab of one, over which others come. What moves or plays in it stops, and goes on, only once the
 * member sees where they are now: a large page would hold that up.
 */
export function Coverable({ isOnTop, place, isLeft = false, children }: CoverableProps) {
  const outer = useContext(PageContext);
  const isFirst = usePageOnTop() && isOnTop;
  const isVisible = useDeferredValue(isFirst);
  const life = useMemo(
    () => ({ place: place ?? outer.place, isVisible, isLeft: outer.isLeft || isLeft }),
    [place, outer.place, isVisible, outer.isLeft, isLeft],
  );
  return (
    <OnTopContext value={isFirst}>
      <PageContext value={life}>{children}</PageContext>
    </OnTopContext>
  );
}
