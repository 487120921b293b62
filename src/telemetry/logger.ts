/** V: every detail; D: for developers; I: worth knowing; W: something went wrong, the app goes on; E: it did not. */
export type LogLevel = 'V' | 'D' | 'I' | 'W' | 'E';

export interface LogLine {
  readonly logger: string;
  readonly level: LogLevel;
  readonly message: string;
  readonly error?: unknown;
}

const readers = new Set<(line: LogLine) => void>();

/** Gives every later line to the reader until the returned function is called. */
export function readLog(reader: (line: LogLine) => void): () => void {
  readers.add(reader);
  return () => readers.delete(reader);
}

/**
 * The log of one service, under the name by which readers of logs look for it, whatever its file is called.
 * Members share their logs: never hand it a token, an address with its query, or a member's words;
 * `textForLog` writes properties without them.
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
