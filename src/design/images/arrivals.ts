import {
  createContext,
  use,
  useCallback,
  useEffect,
  useId,
  useLayoutEffect,
  useState,
} from 'react';

type Report = (part: string, isComing: boolean) => void;

/** What never comes keeps nobody waiting for longer. */
const PATIENCE_MS = 10_000;

/** Hears which parts of the content are still to come. */
export const Arrivals = createContext<Report>(() => {});

/** Tells whatever shows this component as a whole that a part is still to come. What has failed is not. */
export function useArrival(isComing: boolean): void {
  const part = useId();
  const report = use(Arrivals);
  useLayoutEffect(() => {
    report(part, isComing);
    return () => report(part, false);
  }, [part, report, isComing]);
}

/** For a `late` one nobody has to wait any longer, but it may still become whole. */
type Arrival = 'awaited' | 'late' | 'whole';

/**
 * Whether all pictures in some content have come or failed, for a picture of the whole:
 *
 *     const [arrival, report] = useArrivals();
 *     return <Arrivals value={report}>{card}</Arrivals>;
 *
 * The time after which it is late runs only while somebody wants it.
 */
export function useArrivals(isWanted = true): readonly [arrival: Arrival, report: Report] {
  const [coming, setComing] = useState<readonly string[]>(['content']);
  const [isLate, setLate] = useState(false);
  const report = useCallback<Report>((part, isComing) => {
    setComing((before) => {
      const others = before.filter((one) => one !== part);
      return isComing ? [...others, part] : others;
    });
  }, []);
  useEffect(() => {
    const timer = setTimeout(report, 0, 'content', false); // by then all parts have told of themselves
    return () => clearTimeout(timer);
  }, [report]);
  useEffect(() => {
    if (!isWanted) return;
    const timer = setTimeout(setLate, PATIENCE_MS, true);
    return () => clearTimeout(timer);
  }, [isWanted]);
  if (coming.length === 0) return ['whole', report];
  return [isLate ? 'late' : 'awaited', report];
}
