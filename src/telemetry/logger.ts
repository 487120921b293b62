/** D: for developers; W: something went wrong, the app goes on; E: it did not. */
export type LogLevel = 'D' | 'W' | 'E';

export interface LogLine {
  readonly logger: string;
  readonly level: LogLevel;
  readonly message: string;
}

const readers = new Set<(line: LogLine) => void>();

/** Gives every later line to the reader until the returned function is called. */
export function readLog(reader: (line: LogLine) => void): () => void {
  readers.add(reader);
  return () => readers.delete(reader);
}

/** The log of one service. Never hand it a token, an address with its query, or a member's words. */
export function namedLogger(logger: string) {
  const write = (level: LogLevel) => (message: string) => {
    for (const read of readers) read({ logger, level, message });
  };
  return { debug: write('D'), warn: write('W'), error: write('E') };
}
