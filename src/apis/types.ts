/** A record of the servers whose fields are not described yet. The one place where `any` is allowed. */
// eslint-disable-next-line @typescript-eslint/no-explicit-any
export type ServerRecord = Record<string, any>;

/** Servers send many numbers as text. */
export type NumberLike = number | string;

/** What every operation answers. */
export interface ApiResponse<Data = ServerRecord> {
  success: boolean;
  data: Data;
  msg: string;
  errorCode?: number | string;
}

/** What a call rejects with when the server's own refusal (an `ApiResponse`) is not at hand. */
export interface RequestFailure {
  errMsg: string;
  /** The HTTP status; 0 or below: no answer arrived. */
  statusCode: number;
  noResponse: boolean;
  /** False when the server answered with a status other than 200. */
  isNetworkFailure: boolean;
  errorCode: string;
  data?: unknown;
}
