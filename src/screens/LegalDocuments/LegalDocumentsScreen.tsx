import { useState } from 'react';
import { KeyboardAvoidingView, StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { TRLoader } from '@/components/basics/TRLoader/TRLoader';
import { TRBackButton } from '@/components/buttons/TRBackButton/TRBackButton';
import { FiltersButton } from '@/components/filters/FiltersButton/FiltersButton';
import { useOpening } from '@/components/hooks/useOpening';
import { TRHeader } from '@/components/pages/TRHeader/TRHeader';
import { FirstLoadFailure } from '@/components/status/LoadFailure/FirstLoadFailure';
import { TROverlayLoader } from '@/components/status/TROverlayLoader/TROverlayLoader';
import { t } from '@/i18n/i18n';
import { useLocalFlag } from '@/modules/flags/selectors';
import { fetchLegalDocuments, fetchLegalDocumentsWithFilters } from '@/modules/legalDocuments/actions';
import { FLAGS } from '@/modules/legalDocuments/constants';
import type { LegalDocumentsFiltersValue } from '@/modules/legalDocuments/types';
import { useKeyboard } from '@/platform/keyboard';
import { defaultColors } from '@/theme/colors';
import { DocumentsList } from './DocumentsList';
import { LegalDocumentsFiltersDialogContainer } from './LegalDocumentsFiltersDialogContainer';

/** The agreements and attestations of the user. Each opening begins with the first page, without filters. */
export function LegalDocumentsScreen() {
  const dispatch = useDispatch();
  const { closeKeyboard } = useKeyboard();
  const [isFiltering, setFiltering] = useState(false);
  const [applied, setApplied] = useState<LegalDocumentsFiltersValue>();
  const isLoading = useLocalFlag(FLAGS.LEGAL_DOCUMENTS_LOADING);
  const isRefreshing = useLocalFlag(FLAGS.LEGAL_DOCUMENTS_REFRESHING);
  const isLoadingMore = useLocalFlag(FLAGS.LEGAL_DOCUMENTS_IS_LOADING_MORE);
  useOpening(() => dispatch(fetchLegalDocuments()));

  const showFilters = (isShown: boolean) => {
    closeKeyboard();
    setFiltering(isShown);
  };
  const applyFilters = (filters: LegalDocumentsFiltersValue) => {
    showFilters(false);
    setApplied(filters);
    dispatch(fetchLegalDocumentsWithFilters(filters));
  };

  return (
    <KeyboardAvoidingView behavior="padding" style={styles.page} testID="legal-documents-screen">
      <TRHeader
        title={t('my_legal_documents')}
        headerLeft={<TRBackButton />}
        headerRight={
          <FiltersButton
            isOpen={isFiltering}
            disabled={isLoading || isRefreshing || isLoadingMore}
            onPress={() => showFilters(!isFiltering)}
            testID="legal-documents-filters-button"
          />
        }
      />
      {isLoading ? <TRLoader /> : <Documents onRetry={() => dispatch(fetchLegalDocumentsWithFilters(applied))} />}
      {isFiltering && (
        <LegalDocumentsFiltersDialogContainer onDismiss={() => showFilters(false)} onApplyFilters={applyFilters} />
      )}
    </KeyboardAvoidingView>
  );
}

function Documents({ onRetry }: { onRetry: () => void }) {
  const isError = useLocalFlag(FLAGS.LEGAL_DOCUMENTS_ERROR);
  const isDownloading = useLocalFlag(FLAGS.LEGAL_DOCUMENTS_DOWNLOADING);
  if (isError) return <FirstLoadFailure onRetry={onRetry} testID="legal-documents-error" />;
  return (
    <View style={styles.list}>
      <DocumentsList />
      <TROverlayLoader show={isDownloading} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: defaultColors.foundations.background },
  list: { flex: 1 },
});
