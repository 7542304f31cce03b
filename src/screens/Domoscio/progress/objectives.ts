import { SEPARATOR_33, SEPARATOR_66 } from '@/components/status/TRProgressBar/TRProgressBar';
import type { TranslationKey } from '@/i18n/i18n';
import type {
  ObjectiveAnswer,
  PartnerId,
  ProgressionAnswer,
  ReviewRecord,
  SkillAnswer,
} from '@/modules/memorisation/answers';
import { Endpoints } from '@/modules/mobileApi/constants';
import { executeRequest } from '@/modules/mobileApi/request';

export interface SkillRecord extends SkillAnswer {
  id: number;
}

export interface ObjectiveRecord extends Omit<ObjectiveAnswer, 'knowledge_nodes'> {
  id: number;
  createdDate?: string | null;
  knowledge_nodes: SkillRecord[];
  nb_knowledge_nodes: number;
  average_memory_level: number;
}

/** A heading with the objectives below it. */
export interface ObjectiveSection {
  /** With their number. */
  title: TranslationKey;
  data: ObjectiveRecord[];
}

const byId = (a: { id: number }, b: { id: number }): number => a.id - b.id;

function toObjective([id, { knowledge_nodes, ...objective }]: [string, ObjectiveAnswer]): ObjectiveRecord {
  const skills = Object.entries(knowledge_nodes ?? {}).map(([skillId, skill]) => ({ id: Number(skillId), ...skill }));
  const sum = skills.reduce((total, { memory_level }) => total + memory_level, 0);
  return {
    id: Number(id),
    createdDate: objective.created_at || objective.subscription_date,
    ...objective,
    knowledge_nodes: skills.sort(byId),
    nb_knowledge_nodes: skills.length,
    average_memory_level: skills.length > 0 ? sum / skills.length : 0,
  };
}

export function formatObjectiveSkills(objectives: ProgressionAnswer['objectives']) {
  if (!objectives) return undefined;
  const records = Object.entries(objectives).map(toObjective).sort(byId);
  return {
    activeObjectives: records.filter(({ active }) => active === true),
    inactiveObjectives: records.filter(({ active }) => active !== true),
  };
}

/** What is under active memorisation, and all others. Nothing where the partner knows no objective. */
export async function fetchObjectiveSkills(
  objectiveIds: readonly PartnerId[] = [],
): Promise<{ objectives: [active: ObjectiveSection, inactive: ObjectiveSection] } | undefined> {
  const answer = await executeRequest<ProgressionAnswer | null>({
    endpoint: Endpoints.DomoscioGetMemorizeProgression,
    method: 'GET',
    params: { objectiveIds },
  });
  const { activeObjectives = [], inactiveObjectives = [] } = formatObjectiveSkills(answer?.objectives) ?? {};
  if (activeObjectives.length + inactiveObjectives.length === 0) return undefined;
  return {
    objectives: [
      { title: 'domoscio.progress.active_memorisation', data: activeObjectives },
      { title: 'domoscio.progress.inactive_memorisation', data: inactiveObjectives },
    ],
  };
}

export const getTotalSkillsFromObjectives = (objectives: readonly ObjectiveRecord[]): number =>
  objectives.reduce((total, { knowledge_nodes }) => total + knowledge_nodes.length, 0);

/** Each once, in the order in which they come. */
export const getObjectivesIdsFromReviews = (reviews: readonly ReviewRecord[] = []): PartnerId[] => [
  ...new Set(reviews.flatMap(({ objective_ids = [] }) => objective_ids)),
];

/** The level of what is held for good. */
const FULL_LEVEL = 3;

/** Percent. */
export const formatProgress = (level: number): number => Math.min(100, (level * 100) / FULL_LEVEL);

/** Down to a separator of the bar. */
export function formatFullProgress(percent: number): number {
  if (percent < 0 || percent >= 100) return 100;
  return [SEPARATOR_66, SEPARATOR_33].find((separator) => percent >= separator) ?? 0;
}

const MEMORY_LABELS = [
  'domoscio.progress.for_a_few_days',
  'domoscio.progress.for_a_week',
  'domoscio.progress.for_a_few_weeks',
] as const;

/** For how long a skill of that level is remembered. */
export const formatAvgProgress = (level: number): TranslationKey =>
  MEMORY_LABELS[Math.floor(level)] ?? 'domoscio.progress.for_a_few_months';
