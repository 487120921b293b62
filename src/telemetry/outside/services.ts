import type { RemoteLogLine } from '../remoteLog.ts';
import type { Span } from '../spans.ts';

/** Counts what happens in the app and what members look at, by name alone. */
export interface AnalyticsPlatform {
  logEvent(name: string): void;
  logScreenView(screenName: string): void;
}

export interface ErrorReport {
  readonly level: 'error' | 'warning';
  readonly environment: string;
  /** "mobile@1.2.3+45" */
  readonly release: string;
  readonly error: string;
  readonly stack: string | undefined;
  readonly tags: Readonly<Record<string, string>>;
  readonly userId: string | undefined;
  /** The pages through which the member came, the latest last. */
  readonly breadcrumbs: readonly string[];
}

/** Collects failures for the developers, what features tell of themselves, and how long things take. */
export interface ErrorReportService {
  capture(report: ErrorReport): void;
  log(line: RemoteLogLine): void;
  trace(span: Span): void;
}

/** Whom flags are for: a member, or an installation that nobody has signed in on. */
export interface FlagContext {
  /** Each environment has its own flags, and its own key at the service. */
  readonly environment: string;
  /** A second way to name a member: their e-mail address in small letters. */
  readonly email: string | undefined;
  readonly user: {
    readonly key: string;
    readonly anonymous: boolean;
    readonly attributes: Readonly<
      Record<string, string | number | boolean | readonly string[] | undefined>
    >;
  };
}

/** The flags of one context. */
export interface FlagClient {
  /** Resolves once there are values, however long that takes. */
  readonly ready: Promise<unknown>;
  isOn(flag: string): boolean;
  /** Empty for a flag that is on or off. */
  textOf(flag: string): string;
  close(): void;
}

/** Opens a client that tells the listener which flags have changed. */
export type ConnectFlags = (
  context: FlagContext,
  onChange: (flags: readonly string[]) => void,
) => FlagClient;

/** What stands outside the maker's own cloud. */
export interface OutsideServices {
  readonly analytics: AnalyticsPlatform;
  readonly errorReports: ErrorReportService;
  readonly connectFlags: ConnectFlags;
}
