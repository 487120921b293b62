import type { Json } from '../kernel/json.ts';
import type { Endpoint } from './endpoint.ts';

export type Method = 'get' | 'post' | 'patch' | 'put' | 'delete';
export type QueryValue = string | number | boolean | readonly string[] | undefined;

/** A request to a service, without the host and the common headers. */
export interface ApiRequest {
  readonly method: Method;
  readonly endpoint: Endpoint;
  /** The values of the path's parameters. */
  readonly params?: Readonly<Record<string, string>>;
  readonly query?: Readonly<Record<string, QueryValue>>;
  readonly headers?: Readonly<Record<string, string>>;
  readonly body?: Json;
  /**
   * If there are files, a POST becomes a multipart upload, and each entry of `body` is a form
   * field.
   */
  readonly files?: Readonly<Record<string, File>>;
  /** Timeout in seconds for a slow endpoint. Large requests get more time automatically. */
  readonly timeoutSeconds?: number;
  /** `'low'` for data that the member doesn't wait for. The browser then sends others first. */
  readonly priority?: RequestPriority;
}

/** A response, successful or not. */
export interface ApiResponse {
  readonly statusCode: number;
  readonly body: Json;
  /** The undecoded body, for images, videos and files. */
  readonly bodyBytes?: ArrayBuffer;
  /** Headers by lower-case name. */
  readonly headers: Readonly<Record<string, string>>;
  /** True if the app created the response itself, because it got none from a server. */
  readonly isLocal?: boolean;
  /** True if the response to a read can't be parsed. */
  readonly isUnreadable?: boolean;
}

export interface ApiSuccess {
  readonly request: ApiRequest;
  readonly response: ApiResponse;
  /**
   * True if a newer request for the same data was faster. The data in this response is outdated
   * then.
   */
  readonly isOutdated?: boolean;
}

export interface ApiError extends ApiSuccess {
  readonly error: string;
}
