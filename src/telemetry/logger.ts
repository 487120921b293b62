/** Verbose, debug, info, warning (the app continues as usual) and error. */
export type LogLevel = 'V' | 'D' | 'I' | 'W' | 'E';

export interface LogLine {
  readonly logger: string;
  readonly level: LogLevel;
  readonly message: string;
  readonly error?: unknown;
}

const readers = new Set<(line: LogLine) => void>();

/** Calls the reader for every new line, until the returned function is called. */
export function readLog(reader: (line: LogLine) => void): () => void {
  readers.add(reader);
  return () => readers.delete(reader);
}

/**
 * Creates a logger. Logs are searched by its name, so keep the name even if the file is renamed.
 * Members can share their logs: never log tokens, URLs with a query, or text that a member has
 * typed. `textForLog` masks such properties.
 */
export function namedLogger(logger: string) {
  const write = (level: LogLevel) => (message: string, error?: unknown) => {
    for (const read of readers) read({ logger, level, message, error });
  };
  return {
    verbose: write('V'),
    debug: write('D'),
    info: write('I'),
    warn: write('W'),
    error: write('E'),
  };
}
