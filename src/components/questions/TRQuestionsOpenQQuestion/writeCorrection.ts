import { t } from '@/i18n/i18n';
import type { openQCorrectionGenerator } from '@/modules/questions/selectors/openQuestion';

export type OpenCorrection = NonNullable<ReturnType<ReturnType<typeof openQCorrectionGenerator>>>;

const writeTitle = (text: string): string => `<p><strong>${text}</strong></p>`;

/** What the corrector says, in HTML as it was written. */
export function writeCorrection({ pending, reopened, mark, content, comment }: OpenCorrection): string {
  const title = writeTitle(t('oquestion_correction'));
  if (pending) return `${title}<p>${t('oquestion_pending_correction')}</p>`;
  if (!mark && !content && !comment) return `${title}<p>${t('oquestion_correction_empty')}</p>`;
  return [
    mark && `${writeTitle(t('oquestion_correction_score'))}<p>${mark}</p>`,
    content && title + (reopened ? t('oquestion_pending_correction') : content),
    comment && writeTitle(t('oquestion_correction_comment')) + comment,
  ]
    .filter(Boolean)
    .join(' ');
}
