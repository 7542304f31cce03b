import { useEffect, useState } from 'react';
import { Dialog } from '@/components/overlays/Dialog/Dialog';
import { TRHtmlRenderer } from '@/components/richText/html/TRHtmlRenderer';
import { t } from '@/i18n/i18n';
import { EVENTS, EventBus } from '@/services/EventBus';

/** Shows the tips that questions give. Every page with questions has one. */
export function QuestionTipDialog() {
  const [tip, setTip] = useState('');

  useEffect(() => {
    const subscription = EventBus.subscribe(EVENTS.SHOW_POPUP_DIALOG, setTip);
    return () => EventBus.remove(subscription);
  }, []);

  return (
    <Dialog show={tip !== ''} title={t('informations')} hasTitle={false} removeFlex onRequestClose={() => setTip('')}>
      <TRHtmlRenderer html={tip} />
    </Dialog>
  );
}
