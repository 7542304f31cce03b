import { createTimeout } from '@/utils/createTimeout';

const LONGEST_OPENING = 5000;

/**
 * Opens a database with its first use, and again after a failure or when the system has closed it. One that does not answer in time counts as refused
 * for as long as the app runs: half of what happens would be in it, and half not.
 */
export function openInTime<Database extends object>(open: (forget: () => void) => Promise<Database>) {
  let opened: Promise<Database> | undefined;
  const forget = () => {
    opened = undefined;
  };

  async function attempt(): Promise<Database> {
    const database = await Promise.race([open(forget), createTimeout(LONGEST_OPENING)]).catch((error) => {
      forget();
      throw error;
    });
    if (!database) throw new Error('The storage does not open');
    return database;
  }

  return () => {
    opened ??= attempt();
    return opened;
  };
}
