import { App } from './App';
import { ExceptionHandler } from './ExceptionHandler';

interface Props {
  /** The system runs the script without a screen, for instance for a push message in the background. */
  isHeadless?: boolean;
}

export function HeadlessCheck({ isHeadless = false }: Props) {
  if (isHeadless) return null;
  return (
    <ExceptionHandler>
      <App />
    </ExceptionHandler>
  );
}
