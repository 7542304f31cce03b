import { t } from '@/i18n/i18n';
import { TimeHelper } from '@/utils/TimeHelper';
import type { ObjectiveDetails, ObjectivePerimeter, ObjectiveRecord, PerimeterType } from './types';

// What a card shows of a goal.

/** A row for something that counts for a goal. */
export interface ObjectiveRuleDetailItem {
  title: string;
  /** In the user's language. */
  perimeterType: string;
  perimeterTypeOriginal: PerimeterType;
  /** As the platform writes it, which can be a text. */
  id: number | string;
  imageUrl?: string | null;
  /** By the rules of completion. */
  completed?: boolean;
}

/** What the rule asks for. Times are texts. */
export type ObjectiveRuleDetails =
  | { componentType: 'completion'; list: ObjectiveRuleDetailItem[] }
  | {
      componentType: 'duration';
      list: ObjectiveRuleDetailItem[];
      timeTotal: string;
      timeSpent: string;
      timeToSpend: string;
    };

export interface ObjectiveCardData {
  id: number;
  title: string;
  /** Of the copy on the device, if there is one. */
  imageUrl: string;
  /** As the user writes dates. */
  startDate?: string;
  endDate?: string;
  /** In percent. */
  progress: number;
  isLoading: boolean;
  isOpen: boolean;
  rule?: string | null;
  points: number;
  /** Absent unless they are open. */
  details?: ObjectiveRuleDetails;
}

const toItem = ({ title, type, targetId, imageUrl }: ObjectivePerimeter): ObjectiveRuleDetailItem => ({
  title,
  perimeterType: t(type),
  perimeterTypeOriginal: type,
  id: targetId,
  imageUrl,
});

/** A course and a learning path can have the same id: see `toCompletionDetails`. */
export function formatCompletionDetailsForScreen(
  { perimeters, completedTrainings, completedObjectives }: ObjectiveDetails,
  rule: string,
) {
  const completed = rule === 'finished' ? completedTrainings : completedObjectives;
  return {
    componentType: 'completion' as const,
    list: perimeters.map((perimeter) => ({ ...toItem(perimeter), completed: perimeter.targetId in completed })),
  };
}

export const formatDurationDetailsForScreen = ({ perimeters, ruleValue, totalRuleValue }: ObjectiveDetails) => ({
  componentType: 'duration' as const,
  list: perimeters.map(toItem),
  timeTotal: TimeHelper.clockFormatTime(ruleValue),
  timeSpent: TimeHelper.clockFormatTime(totalRuleValue / 60),
  timeToSpend: TimeHelper.clockFormatTime(ruleValue - totalRuleValue / 60),
});

/** Only what the rule asks for can be done. */
const toCompletionDetails = (countedType: PerimeterType) => (details: ObjectiveDetails, rule: string) => {
  const { list, ...others } = formatCompletionDetailsForScreen(details, rule);
  return {
    ...others,
    list: list.map((item) => ({
      ...item,
      completed: item.completed && item.perimeterTypeOriginal === countedType,
    })),
  };
};

const DETAILS: Record<string, ((details: ObjectiveDetails, rule: string) => ObjectiveRuleDetails) | undefined> = {
  finished: toCompletionDetails('training'),
  finished_objective: toCompletionDetails('objective'),
  timespent_real: formatDurationDetailsForScreen,
  timespent_eduduration: formatDurationDetailsForScreen,
};

const toDate = (date: string | null | undefined) => (date ? TimeHelper.formatDate(date) : undefined);

export function toCard(objective: ObjectiveRecord, id: number, imageUrl: string): ObjectiveCardData {
  const { title, startDate, endDate, progress, rule, points, detailsState, details } = objective;
  const isOpen = detailsState === 'opened';
  return {
    id,
    title,
    imageUrl,
    startDate: toDate(startDate),
    endDate: toDate(endDate),
    progress,
    isLoading: detailsState === 'loading',
    isOpen,
    rule,
    points,
    details: isOpen && details && rule ? DETAILS[rule]?.(details, rule) : undefined,
  };
}
