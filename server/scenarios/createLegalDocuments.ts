import dayjs from 'dayjs';
import { DOCUMENT_TYPES } from './documentTypes';
import type { LegalDocument } from './types';

interface Plan {
  firstId: number;
  firstDay: string;
  /** The course and the path of each. */
  about: (index: number) => Pick<LegalDocument, 'courseId' | 'pathId'>;
}

/** One for each day. Their types take turns. */
export const createLegalDocuments = (count: number, { firstId, firstDay, about }: Plan): LegalDocument[] =>
  Array.from({ length: count }, (_, index) => ({
    id: firstId + index,
    type: DOCUMENT_TYPES[index % DOCUMENT_TYPES.length] ?? DOCUMENT_TYPES[0],
    date: dayjs(firstDay).add(index, 'day').format('YYYY-MM-DD 09:00:00'),
    ...about(index),
  }));
