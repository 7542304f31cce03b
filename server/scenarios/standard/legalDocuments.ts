import { createCourse } from '../createCourse';
import { createLegalDocuments } from '../createLegalDocuments';
import type { LegalDocument } from '../types';
import { about } from './categories';

/** Long over, and still in the learner's papers. */
export const PLAN = createCourse({ id: 202, title: 'R&D plan', type: 'physical', ...about('numbers') });

const COUNT = 65;
const OF_PLAN = 5;

/** Courses and paths that the learner follows. */
const SUBJECTS: Pick<LegalDocument, 'courseId' | 'pathId'>[] = [
  { courseId: 101, pathId: 12 },
  { courseId: 103 },
  { pathId: 7 },
  { courseId: 107, pathId: 12 },
  { courseId: 104 },
];

const [visit, ...others] = createLegalDocuments(COUNT, {
  firstId: 301,
  firstDay: '2024-01-01',
  about: (index) => (index >= COUNT - OF_PLAN ? { courseId: PLAN.id } : (SUBJECTS[index % SUBJECTS.length] ?? {})),
});

/** The first one was never sent, and belongs to nothing. */
export const LEGAL_DOCUMENTS: LegalDocument[] = [
  ...(visit ? [{ id: visit.id, type: visit.type, date: null }] : []),
  ...others,
];

/** Of somebody who follows no path. All of them fit on one page. */
export const COURSE_DOCUMENTS = createLegalDocuments(12, {
  firstId: 401,
  firstDay: '2024-02-01',
  about: (index) => ({ courseId: index % 2 === 0 ? 103 : 104 }),
});
