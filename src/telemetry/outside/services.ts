import type { RemoteLogLine } from '../remoteLog.ts';
import type { Span } from '../spans.ts';

/** Counts events and page views by their names. */
export interface AnalyticsPlatform {
  logEvent(name: string): void;
  logScreenView(screenName: string): void;
}

export interface ErrorReport {
  readonly level: 'error' | 'warning';
  readonly environment: string;
  /** Version of the app, such as "mobile@1.2.3+45". */
  readonly release: string;
  readonly error: string;
  readonly stack: string | undefined;
  readonly tags: Readonly<Record<string, string>>;
  readonly userId: string | undefined;
  /** The pages that the member has visited, the latest last. */
  readonly breadcrumbs: readonly string[];
}

/** Receives errors, log lines and measured durations for the developers. */
export interface ErrorReportService {
  capture(report: ErrorReport): void;
  log(line: RemoteLogLine): void;
  trace(span: Span): void;
}

/** The member whose flags are requested, or the installation if no member is signed in. */
export interface FlagContext {
  /** Each environment has its own flags, and its own key in the service. */
  readonly environment: string;
  /** The member's email address in lower case, as a second identifier. */
  readonly email: string | undefined;
  readonly user: {
    readonly key: string;
    readonly anonymous: boolean;
    readonly attributes: Readonly<
      Record<string, string | number | boolean | readonly string[] | undefined>
    >;
  };
}

/** The flags of one `FlagContext`. */
export interface FlagClient {
  /** Resolves when the flags have loaded, however long that takes. */
  readonly ready: Promise<unknown>;
  isOn(flag: string): boolean;
  /** Returns the value of a string flag, or an empty string for a flag that is on or off. */
  textOf(flag: string): string;
  close(): void;
}

/** Connects to the flags of a user. Calls `onChange` with the names of changed flags. */
export type ConnectFlags = (
  context: FlagContext,
  onChange: (flags: readonly string[]) => void,
) => FlagClient;

/** Third-party services. */
export interface OutsideServices {
  readonly analytics: AnalyticsPlatform;
  readonly errorReports: ErrorReportService;
  readonly connectFlags: ConnectFlags;
}
