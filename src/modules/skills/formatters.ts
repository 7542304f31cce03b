import { device } from '@/platform/device';
import type { AssessmentAnswer, PageAnswer, SkillAnswer } from './answers';
import type { AssessmentRecord, SkillRecord, SkillSummary } from './types';

export const formatAssessment = (answer: AssessmentAnswer): AssessmentRecord => ({
  userFirstName: answer.assessorFirstName ?? '',
  userLastName: answer.assessorLastName ?? '',
  userDisplayName: answer.assessorDisplayName ?? '',
  userImgUrl: (device.isTablet() ? answer.assessorImgUrlTablet : answer.assessorImgUrl) ?? '',
  date: answer.createddate ?? undefined,
  criteriaTitle: answer.criteriaTitle ?? '',
  comment: answer.comment ?? '',
});

/** An answer without one of its halves is an empty last page. */
function readPage<Item>({ metadata, data }: PageAnswer<Item>) {
  if (!metadata || !data) return { nextCursor: '', numberOfResults: 0, items: [] };
  return { nextCursor: metadata.next_cursor ?? '', numberOfResults: metadata.items_number ?? 0, items: data };
}

export interface AssessmentsPage {
  nextCursor: string;
  numberOfResults: number;
  /** In the order of the answer. */
  list: number[];
  items: Record<string, AssessmentRecord>;
}

export function formatAssessments(answer: PageAnswer<AssessmentAnswer>): AssessmentsPage {
  const { items, ...page } = readPage(answer);
  return {
    ...page,
    list: items.map(({ id }) => Number(id)),
    items: Object.fromEntries(items.map((item) => [item.id, formatAssessment(item)])),
  };
}

export interface SkillsPage {
  nextCursor: string;
  numberOfResults: number;
  /** In the order of the answer. */
  skillsList: number[];
  skillsItems: Record<string, SkillRecord>;
  skillsAssessmentsItems: Record<string, SkillSummary>;
  /** The latest one of each skill. */
  assessmentsItems: Record<string, AssessmentRecord>;
}

export function formatSkills(answer: PageAnswer<SkillAnswer>): SkillsPage {
  const { items, ...page } = readPage(answer);
  const latest = items.flatMap(({ lastAssessment }) => lastAssessment ?? []);
  const toSummary = ({ nbAssessments, lastAssessment }: SkillAnswer): SkillSummary => ({
    nbAssessments: nbAssessments ?? 0,
    lastAssessmentId: lastAssessment ? Number(lastAssessment.id) : undefined,
  });
  return {
    ...page,
    skillsList: items.map(({ id }) => Number(id)),
    skillsItems: Object.fromEntries(
      items.map(({ id, title, description }) => [id, { skillTitle: title ?? '', description: description ?? '' }]),
    ),
    skillsAssessmentsItems: Object.fromEntries(items.map((item) => [item.id, toSummary(item)])),
    assessmentsItems: Object.fromEntries(latest.map((item) => [item.id, formatAssessment(item)])),
  };
}
