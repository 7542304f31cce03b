import type { ComponentType } from 'react';

export type Level = 'fatal' | 'error' | 'warning' | 'info';

/** One step of the trail that led to a report. */
export interface Breadcrumb {
  category?: string;
  type?: string;
  level?: Level;
  message?: string;
  data?: Record<string, unknown>;
  /** In seconds. */
  timestamp?: number;
}

export interface ReportUser {
  id: string;
  [detail: string]: unknown;
}

/** What every report has in common, whoever made it. */
export interface Report {
  message?: string;
  exception?: { values?: { type?: string; value?: string }[] };
  breadcrumbs?: { category?: string; timestamp?: number }[];
  contexts?: Record<string, Record<string, unknown> | undefined>;
}

export interface StartOptions {
  /** Project address: public key, host and project number. */
  url: string;
  environment: string;
  release: string;
  dist: string;
  tracesSampleRate: number;
  profilesSampleRate: number;
  /** For crashes that no script sees, and so `prepare` neither. */
  ignoredErrors: RegExp[];
  /** Requests to addresses that begin so leave no trace in a report. */
  unrecordedAddresses: string[];
  /** Completes and cleans a report that is about to leave, or keeps it back. */
  prepare<Leaving extends Report>(report: Leaving): Leaving | null;
  /** Cleans whatever else leaves, in place. */
  removeSecrets<Leaving extends object>(leaving: Leaving): Leaving;
}

export interface Span {
  setStatus(status: { code: 0 | 1 | 2; message?: string }): void;
  setAttribute(name: string, value: string | number | boolean | undefined): void;
  end(): void;
}

export interface SpanOptions {
  name: string;
  op?: string;
  attributes?: Record<string, string | number | boolean | undefined>;
}

export interface NavigationContainer {
  addListener(event: 'state', listener: () => void): () => void;
  getCurrentRoute(): { name: string } | undefined;
}

export interface NavigationIntegration {
  /** From here on the reports know the route. To be called once the container is ready. */
  registerNavigationContainer(container: { current: NavigationContainer | null }): void;
}

/** The client of the crash-report service. Before its start it records and sends nothing. */
export interface CrashReports {
  start(options: StartOptions): void;
  /** Makes the presses inside the component part of the trail, named by the `testID` of what was pressed. */
  wrap(root: ComponentType): ComponentType;
  navigationIntegration: NavigationIntegration;
  addBreadcrumb(breadcrumb: Breadcrumb): void;
  setUser(user: ReportUser | null): void;
  setExtra(name: string, value: unknown): void;
  captureMessage(message: string, level: Level): void;
  captureException(error: unknown): void;
  /** Whether the system's side has ended the app at its last run. To be asked after the start. */
  hasCrashedLastTime(): Promise<boolean>;
  crashNatively(): void;
  startInactiveSpan(options: SpanOptions): Span;
  startSpan<Result>(options: SpanOptions, callback: (span?: Span) => Result): Result;
}
