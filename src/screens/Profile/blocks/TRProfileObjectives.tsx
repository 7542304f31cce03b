import { memo } from 'react';
import { TextFormatter } from '@/components/richText/TextFormatter/TextFormatter';
import { t } from '@/i18n/i18n';
import { ObjectivesCardIcon } from '@/illustrations/ObjectivesCardIcon';
import type { ObjectiveCounts } from '@/modules/profile/types';
import { NavigationService } from '@/utils/navigation/NavigationService';
import { CountCard } from './CountCard';

const open = () => NavigationService.navigate('Objectives');

function describe({ nbNotStarted, nbOngoing }: ObjectiveCounts): string {
  if (nbNotStarted <= 0 || nbOngoing <= 0) return t('see_all_objectives');
  return t('ongoing_objectives_number', { count: nbOngoing, number: TextFormatter.wrapText(nbOngoing) });
}

export const TRProfileObjectives = memo(function TRProfileObjectives({
  objectives,
}: {
  objectives?: ObjectiveCounts | null;
}) {
  if (!objectives || !(objectives.nbTotal > 0)) return null;
  return (
    <CountCard
      title="my_objectives"
      Picture={ObjectivesCardIcon}
      count={objectives.nbOngoing || objectives.nbTotal}
      onPress={open}
    >
      {TextFormatter.formatBoldText(describe(objectives))}
    </CountCard>
  );
});
