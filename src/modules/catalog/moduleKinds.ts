import { t } from '@/i18n/i18n';
import instructor from '@/images/illu/learning/module-instructor.svg';
import online from '@/images/illu/learning/module-online.svg';
import physical from '@/images/illu/learning/module-physical.svg';
import remote from '@/images/illu/learning/module-remote.svg';
import type { PackagedPicture } from '@/platform/pictures/types';
import { TextFormatter } from '@/utils/TextFormatter';
import { TimeHelper } from '@/utils/TimeHelper';
import { MODULES_TYPES, PHYSICAL_MODULE_TYPES } from './constants';

type PhysicalModuleType = (typeof PHYSICAL_MODULE_TYPES)[keyof typeof PHYSICAL_MODULE_TYPES];

/** By the number of its virtual sessions and of those in a room. */
export function getPhysicalModuleType(virtualSessions: number, inPersonSessions: number): PhysicalModuleType {
  if (virtualSessions > 0 === inPersonSessions > 0) return PHYSICAL_MODULE_TYPES.PHYSCAL_REMOTE;
  return virtualSessions > 0 ? PHYSICAL_MODULE_TYPES.REMOTE : PHYSICAL_MODULE_TYPES.PHYSICAL;
}

const PICTURES = new Map<string | undefined, PackagedPicture>([
  [PHYSICAL_MODULE_TYPES.PHYSICAL, instructor],
  [PHYSICAL_MODULE_TYPES.REMOTE, remote],
]);

export const getModuleIllustration = (type: string, physicalType?: string): PackagedPicture =>
  type === MODULES_TYPES.ONLINE ? online : (PICTURES.get(physicalType) ?? physical);

/** The two dates of a session, marked as bold for the kit's `formatMediumText`. */
export const formatDates = (startDate: string, endDate: string): string =>
  t('session_dates', {
    sessionStartDate: `${TextFormatter.wrapText(TimeHelper.formatDate(startDate))}\n`,
    sessionEndDate: TextFormatter.wrapText(TimeHelper.formatDate(endDate)),
  });
