import { isRTLMode } from '@/i18n/direction';

export const READING_SIDE = isRTLMode() ? 'right' : 'left';
