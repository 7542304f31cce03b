import { createValue } from '@/utils/value';

interface LoggedCall {
  id: number;
  name: string;
}

/** The calls that the shown variant has made, the latest first. */
export const calls = createValue<readonly LoggedCall[]>([]);

/** A callback that only shows, under its name in the actions panel, that it was called. */
export const action = (name: string) => (): void => calls.set([{ id: calls.get().length + 1, name }, ...calls.get()]);
