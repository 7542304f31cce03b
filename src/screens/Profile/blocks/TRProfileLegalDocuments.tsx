import { memo } from 'react';
import { TextFormatter } from '@/components/richText/TextFormatter/TextFormatter';
import { t } from '@/i18n/i18n';
import { LegalDocumentsIcon } from '@/illustrations/LegalDocumentsIcon';
import { NavigationService } from '@/utils/navigation/NavigationService';
import { CountCard } from './CountCard';

const open = () => NavigationService.navigate('LegalDocuments', {});

export const TRProfileLegalDocuments = memo(function TRProfileLegalDocuments({
  documents,
}: {
  documents?: { nbTotal: number } | null;
}) {
  const count = documents?.nbTotal ?? 0;
  if (count <= 0) return null;
  return (
    <CountCard title="my_legal_documents" Picture={LegalDocumentsIcon} count={count} onPress={open}>
      {TextFormatter.formatBoldText(t('legal_documents_counter', { count }))}
    </CountCard>
  );
});
