import type { Subject } from '../platform';
import { address } from './address';
import { control } from './control';
import { reports } from './reports';

/** The path below which each subject answers. A new subject is a file of its own and a line here. */
export const SUBJECTS: Record<string, Subject> = {
  '/control': control,
  '/ip': address,
  '/reports': reports,
};
