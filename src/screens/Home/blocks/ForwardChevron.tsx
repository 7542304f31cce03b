import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { isRTLMode } from '@/i18n/direction';

const NAME = isRTLMode() ? 'fa-solid fa-chevron-left' : 'fa-solid fa-chevron-right';

/** At the end of a row that leads on. */
export const ForwardChevron = ({ color }: { color: string }) => <TRIcon name={NAME} size={16} color={color} />;
