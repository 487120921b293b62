import type { Json } from '../kernel/json.ts';
import type { Endpoint } from './endpoint.ts';

export type Method = 'get' | 'post' | 'patch' | 'put' | 'delete';
export type QueryValue = string | number | boolean | readonly string[] | undefined;

/** A call to a service, before it has an address and the headers that every call carries. */
export interface ApiRequest {
  readonly method: Method;
  readonly endpoint: Endpoint;
  /** The values of the path's parameters. */
  readonly params?: Readonly<Record<string, string>>;
  readonly query?: Readonly<Record<string, QueryValue>>;
  readonly headers?: Readonly<Record<string, string>>;
  readonly body?: Json;
  /** With at least one, a POST becomes a multipart upload, and the entries of its body are fields. */
  readonly files?: Readonly<Record<string, File>>;
}

/** What came back, whatever the status. */
export interface ApiResponse {
  readonly statusCode: number;
  readonly body: Json;
  /** The body as it came, for whoever asks for a picture, a film or a file. */
  readonly bodyBytes?: ArrayBuffer;
  /** By lower-case name. */
  readonly headers: Readonly<Record<string, string>>;
  /** The app answered itself: no server has seen the request, or none has said this. */
  readonly isLocal?: boolean;
  /** The answer to a question that says nothing the app can read. */
  readonly isUnreadable?: boolean;
}

export interface ApiSuccess {
  readonly request: ApiRequest;
  readonly response: ApiResponse;
  /** A later change of the same has been answered already: what this one says of it is old. */
  readonly isOvertaken?: boolean;
}

export interface ApiError extends ApiSuccess {
  readonly error: string;
}
