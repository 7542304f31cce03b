import { writeFileSync } from 'node:fs';

const { PROGRESS_FILE } = process.env;

/** Writes into the file that `PROGRESS_FILE` names how far Jest or Playwright is: a reporter for both. */
export default class Progress {
  #done = 0;
  #total = 0;

  #note() {
    if (PROGRESS_FILE) writeFileSync(PROGRESS_FILE, `${this.#done} of ${this.#total}`);
  }

  #begin(total) {
    this.#total = total;
    this.#note();
  }

  #goOn() {
    this.#done += 1;
    this.#note();
  }

  /** Jest counts files. */
  onRunStart({ numTotalTestSuites }) {
    this.#begin(numTotalTestSuites);
  }

  onTestResult() {
    this.#goOn();
  }

  /** Playwright counts journeys. */
  onBegin(_configuration, all) {
    this.#begin(all.allTests().length);
  }

  onTestEnd(_journey, { retry }) {
    // A second try is no other journey.
    if (retry === 0) this.#goOn();
  }
}
