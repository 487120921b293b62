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

/**
 * Whether all pictures in some content have come or failed, for a picture of the whole:
 *
 *     const [isWhole, report] = useArrivals();
 *     return <Arrivals value={report}>{card}</Arrivals>;
 */
export function useArrivals(): readonly [isWhole: boolean, report: Report] {
  const [coming, setComing] = useState<readonly string[]>([]);
  const [phase, setPhase] = useState<'beginning' | 'waiting' | 'late'>('beginning');
  const report = useCallback<Report>((part, isComing) => {
    setComing((before) => {
      const others = before.filter((one) => one !== part);
      return isComing ? [...others, part] : others;
    });
  }, []);
  useEffect(() => {
    const timers = [setTimeout(setPhase, 0, 'waiting'), setTimeout(setPhase, PATIENCE_MS, 'late')];
    return () => timers.forEach(clearTimeout);
  }, []);
  return [phase === 'late' || (phase === 'waiting' && coming.length === 0), report];
}
