/** A form for POST, an encoded text for PUT, nothing for all others. */
export type Body = FormData | string | null | undefined;

export interface LegacyResponse<Answer = unknown> {
  /** Null when the answer was empty. */
  response: Answer;
  code: number;
}

/** What `sendWithToken` fails with for any other status than 200. */
export interface LegacyHttpError extends Error {
  /** Address and reason. */
  errorMessage: string;
  status: number;
  statusText: string;
  headers: Headers;
  url: string;
  type: string;
  /** Whether the body is the platform's: all its answers are JSON. Absent where nobody has read it. */
  isJson?: boolean;
  /** What it names as its error. */
  error?: unknown;
}

export interface Grant {
  access_token: string;
  refresh_token: string;
  /** The company, where the tokens were not asked for by its name. */
  subdomain?: string;
  front_url?: string;
}

export interface GrantRefusal {
  error?: string;
  reason?: string;
  attemptsRemaining?: number;
}

/** Tokens, or why there are none. The refusals of a company's plan are texts, such as "NOT_ALLOWED_IP". */
export type GrantAnswer = Grant | GrantRefusal | string | null | undefined;
