import type { Locator, Page } from '@playwright/test';

/** The cloud beside a step, which also tells whether the step is on the device. */
export const downloadButton = (page: Page, step: string): Locator =>
  page.getByRole('button', { name: new RegExp(`^Download: ${step}(?:$|\\. )`) });
