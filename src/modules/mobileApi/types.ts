interface CommonOptions {
  /** Path under the address of the mobile API. It may hold placeholders such as "{learningSessionId}". */
  endpoint: string;
  method?: string;
  /** Milliseconds; 0 means the usual limit. */
  timeout?: number;
  /** Set by the client itself when it repeats a refused request. */
  isRetry?: boolean;
  /** False for an answer that is plain text. */
  shouldParseJson?: boolean;
  /** Of the query. */
  params?: object;
  /** Values of the endpoint's placeholders. */
  routeParameters?: Record<string, string | number>;
}

type Content =
  | { body?: unknown; shouldParseBody?: true }
  /** The body is sent as it is. */
  | { body?: BodyInit | null; shouldParseBody: false };

interface ToastOption {
  /** Tells the user when the request fails. */
  showToast?: boolean;
}

export type ApiCallOptions = CommonOptions & Content & { headers?: Record<string, string> };

export type RequestOptions = ApiCallOptions & ToastOption;

export type UseApiOptions = CommonOptions & Content & ToastOption;
