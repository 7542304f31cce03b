/** Has the user asked before the app closes, for as long as something would be lost with it. */
export type AskBeforeClosing = (isNeeded: boolean) => void;
