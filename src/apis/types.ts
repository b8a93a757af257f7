/** A record whose fields are not described, so TypeScript doesn't check how they are used. */
// eslint-disable-next-line @typescript-eslint/no-explicit-any
export type ServerRecord = Record<string, any>;

/** A number that the servers may send as text. */
export type NumberLike = number | string;

/** The answer of every server operation. */
export interface ApiResponse<Data = ServerRecord> {
  success: boolean;
  data: Data;
  msg: string;
  errorCode?: number | string;
}

/** What a call rejects with if the server did not refuse it with an `ApiResponse`. */
export interface RequestFailure {
  errMsg: string;
  /** The HTTP status; 0 or less if no answer arrived. */
  statusCode: number;
  noResponse: boolean;
  /** False if the server answered with a status other than 200. */
  isNetworkFailure: boolean;
  errorCode: string;
  data?: unknown;
}
