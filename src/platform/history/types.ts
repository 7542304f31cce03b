/** The system's own way back. */
export interface SystemHistory {
  /**
   * Tells how many steps back the app could take now. With none left the system leaves the app. `goBack` takes one of
   * them, unless somebody who listens for the back button has taken it.
   */
  follow(steps: number, goBack: () => void): void;
}
