import type { Machine } from '../machine';
import { createEngine } from './engine';
import { createExpo } from './expo';
import { createToolkit } from './toolkit';
import { createViews } from './views';

/** Gives the app's script, which runs beside it, all that it finds on a phone. */
export function createNativeSide(machine: Machine) {
  const { countDrawings } = createEngine(machine);
  const { send, getShown } = createViews(machine);
  createExpo(machine);
  return { countDrawings, send, getShown, ...createToolkit(machine) };
}
