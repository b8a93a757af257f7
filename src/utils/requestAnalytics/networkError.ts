export interface NetworkError {
  errorType: string;
  errorPhase: string;
  /** True if the failure text contains a status of 0 or less, which means that no answer arrived. */
  noResponse: boolean;
}

type Kind = [errorType: string, errorPhase: string];

const byPlatformCode: Record<string, Kind> = {
  1001: ["timeout", "connect_or_receive"],
  1002: ["connection_reset", "connect"],
  1003: ["dns_error", "dns"],
  1004: ["connection_refused", "connect"],
  1005: ["connection_reset", "connect"],
  1006: ["connection_reset", "receive"],
  1007: ["timeout", "connect_or_receive"],
  1009: ["network_unreachable", "connect"],
};

/** Kinds of network errors by words in the failure text. The first entry whose pattern matches applies. */
const byWord: [RegExp, Kind][] = [
  [/not in domain list|域名/, ["domain_not_allowed", "client_abort"]],
  [/timeout/, ["timeout", "connect_or_receive"]],
  [/ssl|tls|certificate|handshake|err_cert/, ["ssl_error", "tls"]],
  [
    /resolve host|unknownhost|name or service not known|getaddrinfo|dns|err_name_not_resolved/,
    ["dns_error", "dns"],
  ],
  [/unreachable|enetunreach|err_internet_disconnected/, ["network_unreachable", "connect"]],
  [/refused/, ["connection_refused", "connect"]],
  [/reset|broken pipe|eof|err_network_changed|err_empty_response/, ["connection_reset", "receive"]],
  [/abort|cancel/, ["aborted", "client_abort"]],
  [/fail/, ["request_failed", "unknown"]],
];

export function classifyNetworkError(failureText: string): NetworkError {
  const text = failureText.toLowerCase();
  const code = /-(\d{4})/.exec(text)?.[1] ?? "";
  const [errorType, errorPhase] = byPlatformCode[code] ??
    byWord.find(([pattern]) => pattern.test(text))?.[1] ?? ["network_error", "unknown"];
  return { errorType, errorPhase, noResponse: /statuscode[:\s]+(-\d+|0+(?!\d))/.test(text) };
}
