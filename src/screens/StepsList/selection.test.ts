/*
 * Table-driven tests for the selection functions. Each row is a list of presses folded through the
 * toggles, starting from the empty selection, and the result is read back as one line of text.
 * That line joins what the boxes would show with the number the button would count, so a
 * disagreement between the two fails a row.
 */
import type { OfflineModule } from '@/modules/steps/selectors/offline';
import {
  countSelected,
  isAllSelected,
  isModuleSelected,
  isStepSelected,
  keepAvailable,
  NOTHING_SELECTED,
  toggleAll,
  toggleModule,
  toggleStep,
} from './selection';

/**
 * Builds an online module from bare numbers: online(20, 4) has id 20 and one step with id 4.
 */
const online = (id: number, ...steps: number[]): OfflineModule => ({
  id,
  type: 'online',
  stepsList: steps.map((stepId) => ({ id: stepId })),
});
// The classroom has the id of a step.
const [SIGNS, ROUTES, CLASSROOM] = [online(10, 1, 2, 3), online(20, 4), { id: 4, type: 'physical' }];
const MODULES: OfflineModule[] = [SIGNS, ROUTES, CLASSROOM];

type Press = 'all' | OfflineModule | number;

/**
 * Stands in for a tap and returns the next selection, which is the shape reduce needs. A bare
 * number is a step: 4 belongs to ROUTES, and other numbers go to SIGNS.
 */
const press = (selection: typeof NOTHING_SELECTED, pressed: Press) => {
  if (pressed === 'all') return toggleAll(selection, MODULES);
  if (typeof pressed === 'object') return toggleModule(selection, pressed);
  return toggleStep(selection, pressed === 4 ? ROUTES.id : SIGNS.id, pressed);
};

/** The ticked boxes from top to bottom, and what the button counts. */
const read = (selection: typeof NOTHING_SELECTED, modules = MODULES): string => {
  const ticked = modules.flatMap((module) => [
    isModuleSelected(selection, module) && `module ${module.id}`,
    ...(module.stepsList ?? []).map(({ id }) => isStepSelected(selection, module.id, id) && id),
  ]);
  // Boxes that are not ticked arrive as false and drop out here.
  const boxes = [isAllSelected(selection, modules) && 'all', ...ticked].filter(Boolean);
  return `${boxes.join(', ')} (${countSelected(selection)})`;
};

test.each<[string, Press[], string]>([
  ['nothing', [], ' (0)'],
  ['all', ['all'], 'all, module 10, 1, 2, 3, module 20, 4, module 4 (5)'],
  ['all twice', ['all', 'all'], ' (0)'],
  ['all with a step missing', ['all', 2, 'all'], 'all, module 10, 1, 2, 3, module 20, 4, module 4 (5)'],
  ['one by one', [CLASSROOM, 3, 4, 1, 2], 'all, module 10, 1, 2, 3, module 20, 4, module 4 (5)'],
  ['a module with two steps of three', [1, 3, SIGNS], 'module 10, 1, 2, 3 (3)'],
  ['the same module again', [1, 3, SIGNS, SIGNS], ' (0)'],
  ['the only step again', [4, 4], ' (0)'],
  ['all others, and the only step again', ['all', 4], 'module 10, 1, 2, 3, module 4 (4)'],
  ['a classroom twice', [CLASSROOM, 1, CLASSROOM], '1 (1)'],
])('pressing %s', (_name, presses, expected) => {
  expect(read(presses.reduce(press, NOTHING_SELECTED))).toBe(expected);
});

// Step 2, module 20 and the classroom are gone, so 1 and 3 remain. Together they are the whole of
// what is left, which is why the module and the "all" box read as ticked.
test('what has gone from the device is no longer selected', () => {
  const left = [online(10, 1, 3)];
  expect(read(keepAvailable(toggleAll(NOTHING_SELECTED, MODULES), left), left)).toBe('all, module 10, 1, 3 (2)');
});
