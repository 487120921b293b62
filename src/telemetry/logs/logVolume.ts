import type { LogLevel } from '../logger.ts';
import { namedLogger } from '../logger.ts';

const log = namedLogger('LogMetricsChannel');
const PERIOD_MS = 60_000;
const LEVELS: readonly LogLevel[] = ['V', 'D', 'I', 'W', 'E'];

/** Logs the size of the log once a minute, to reveal services that log too much. */
export function measureLogVolume(): (level: LogLevel, record: string) => void {
  const volume = new Map<LogLevel, number>();
  setInterval(() => {
    const levels = LEVELS.map((level) => `${level.toLowerCase()}: ${volume.get(level) ?? 0}B`);
    const total = [...volume.values()].reduce((sum, length) => sum + length, 0);
    volume.clear();
    log.info(
      `After ${PERIOD_MS}ms, we observed ${total} bytes worth of logs, ${levels.join(' ')} other: 0B`,
    );
  }, PERIOD_MS);
  return (level, { length }) => volume.set(level, (volume.get(level) ?? 0) + length);
}
