/*
 * Pure functions over a record of ticked steps and classrooms. The toggles return a new selection
 * or the shared empty one and leave their input as it was, so the results fit state that is
 * compared by reference. Whether a module or the whole list is ticked is not stored but worked out
 * from the step ids, so the boxes cannot drift apart from the count.
 */
import { isClassroom, type OfflineModule } from '@/modules/steps/selectors/offline';

/** What the learner has ticked. */
export interface Selection {
  /** Of each online module that was touched. An entry stays when its last step goes. */
  online: { moduleId: number; stepIds: number[] }[];
  /** Ids of modules. */
  classrooms: number[];
}

/**
 * Only the fields read here, so that callers can pass less than a full module.
 */
type Module = Pick<OfflineModule, 'id' | 'type' | 'stepsList'>;

export const NOTHING_SELECTED: Selection = { online: [], classrooms: [] };

const getStepIds = ({ stepsList = [] }: Module): number[] => stepsList.map(({ id }) => id);

/**
 * Removes the id if present, otherwise appends it, so ids stand in the order of ticking: 3, then
 * 1, gives [3, 1].
 */
const toggle = (ids: number[], id: number): number[] =>
  ids.includes(id) ? ids.filter((other) => other !== id) : [...ids, id];

const findEntry = ({ online }: Selection, moduleId: number) => online.find((entry) => entry.moduleId === moduleId);

/**
 * Keeps one entry for each module: an existing one is replaced in its place, a new one goes to the
 * end. findEntry relies on this, as it stops at the first match.
 */
const storeEntry = (selection: Selection, moduleId: number, stepIds: number[]): Selection => {
  const entry = { moduleId, stepIds };
  const online = findEntry(selection, moduleId)
    ? selection.online.map((other) => (other.moduleId === moduleId ? entry : other))
    : [...selection.online, entry];
  return { ...selection, online };
};

export const getSelectedSteps = ({ online }: Selection): number[] => online.flatMap(({ stepIds }) => stepIds);

export const countSelected = (selection: Selection): number =>
  getSelectedSteps(selection).length + selection.classrooms.length;

export const isStepSelected = (selection: Selection, moduleId: number, stepId: number): boolean =>
  findEntry(selection, moduleId)?.stepIds.includes(stepId) ?? false;

/**
 * Online modules compare counts, not ids, which holds as long as an entry has only steps of its
 * module, each once. With two of three steps ticked, 2 is not 3. Without an entry the left side is
 * undefined, which equals no count, not even 0.
 */
export const isModuleSelected = (selection: Selection, module: Module): boolean =>
  isClassroom(module)
    ? selection.classrooms.includes(module.id)
    : findEntry(selection, module.id)?.stepIds.length === getStepIds(module).length;

/**
 * The count comes first because every() is true for an empty list, which would otherwise show as
 * fully ticked.
 */
export const isAllSelected = (selection: Selection, modules: Module[]): boolean =>
  countSelected(selection) > 0 && modules.every((module) => isModuleSelected(selection, module));

export const toggleStep = (selection: Selection, moduleId: number, stepId: number): Selection =>
  storeEntry(selection, moduleId, toggle(findEntry(selection, moduleId)?.stepIds ?? [], stepId));

/** One of which only some steps are ticked gets the others too. */
export function toggleModule(selection: Selection, module: Module): Selection {
  if (isClassroom(module)) return { ...selection, classrooms: toggle(selection.classrooms, module.id) };
  if (!isModuleSelected(selection, module)) return storeEntry(selection, module.id, getStepIds(module));
  return { ...selection, online: selection.online.filter(({ moduleId }) => moduleId !== module.id) };
}

/**
 * Builds the selection afresh from the given modules, so a partly ticked list becomes complete and
 * ids outside the list are dropped.
 */
export function toggleAll(selection: Selection, modules: Module[]): Selection {
  if (isAllSelected(selection, modules)) return NOTHING_SELECTED;
  return {
    online: modules
      .filter((module) => !isClassroom(module))
      .map((module) => ({ moduleId: module.id, stepIds: getStepIds(module) })),
    classrooms: modules.filter(isClassroom).map(({ id }) => id),
  };
}

/** Without what has meanwhile gone from the device. */
export function keepAvailable({ online, classrooms }: Selection, modules: Module[]): Selection {
  const available = new Map(modules.map((module) => [module.id, getStepIds(module)]));
  return {
    online: online.flatMap(({ moduleId, stepIds }) => {
      // An empty list of steps still counts as held. Only a module that is absent loses its entry.
      const held = available.get(moduleId);
      return held ? { moduleId, stepIds: stepIds.filter((id) => held.includes(id)) } : [];
    }),
    classrooms: classrooms.filter((id) => available.has(id)),
  };
}
