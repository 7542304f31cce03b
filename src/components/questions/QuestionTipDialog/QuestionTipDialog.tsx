import { useState } from 'react';
import { useAppEvent } from '@/components/hooks/useAppEvent';
import { Dialog } from '@/components/overlays/Dialog/Dialog';
import { TRHtmlRenderer } from '@/components/richText/html/TRHtmlRenderer';
import { t } from '@/i18n/i18n';
import { EVENTS } from '@/services/EventBus';

/** Shows the tips that questions give. Every page with questions has one. */
export function QuestionTipDialog() {
  const [tip, setTip] = useState('');
  useAppEvent(EVENTS.SHOW_POPUP_DIALOG, setTip);

  return (
    <Dialog show={tip !== ''} title={t('informations')} removeFlex onRequestClose={() => setTip('')}>
      <TRHtmlRenderer html={tip} />
    </Dialog>
  );
}
