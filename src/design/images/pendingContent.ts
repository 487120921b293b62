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

/** Timeout in milliseconds for content that never loads. */
const TIMEOUT_MS = 10_000;

/** Called by the parts of some content to report whether they are still loading. */
export const PendingContent = createContext<Report>(() => {});

/**
 * Reports to the surrounding `PendingContent` whether this component is still loading. Failed
 * content doesn't count as loading.
 */
export function useReportPending(isComing: boolean): void {
  const part = useId();
  const report = use(PendingContent);
  useLayoutEffect(() => {
    report(part, isComing);
    return () => report(part, false);
  }, [part, report, isComing]);
}

/** `late` means that the timeout has passed. The content may still become `whole`. */
type Arrival = 'awaited' | 'late' | 'whole';

/**
 * Returns whether all images in some content have loaded or failed, so that a screenshot is
 * complete:
 *
 *     const [arrival, report] = usePendingContent();
 *     return <PendingContent value={report}>{card}</PendingContent>;
 *
 * The timeout only runs while `isEnabled` is true.
 */
export function usePendingContent(isEnabled = true): readonly [arrival: Arrival, report: Report] {
  const [coming, setComing] = useState<readonly string[]>(['content']);
  const [isLate, setLate] = useState(false);
  const report = useCallback<Report>((part, isComing) => {
    setComing((before) => {
      const others = before.filter((one) => one !== part);
      return isComing ? [...others, part] : others;
    });
  }, []);
  useEffect(() => {
    const timer = setTimeout(report, 0, 'content', false); // after this delay, all parts have reported their state
    return () => clearTimeout(timer);
  }, [report]);
  useEffect(() => {
    if (!isEnabled) return;
    const timer = setTimeout(setLate, TIMEOUT_MS, true);
    return () => clearTimeout(timer);
  }, [isEnabled]);
  if (coming.length === 0) return ['whole', report];
  return [isLate ? 'late' : 'awaited', report];
}
