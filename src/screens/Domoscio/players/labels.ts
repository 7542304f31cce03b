import { t } from '@/i18n/i18n';
import { speakContent } from '../content/speakContent';

/** What a screen reader hears of a label. A picture that says nothing has its place in the list. */
export const speakLabel = (html = '', index: number): string => speakContent(html) || `${t('image')} ${index + 1}`;
