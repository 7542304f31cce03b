import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRButtonOutline } from '@/components/buttons/TRButtonOutline/TRButtonOutline';
import { cardButtonStyles } from '@/components/cards/TRCard/cardButtonStyles';
import { TextFormatter } from '@/components/richText/TextFormatter/TextFormatter';
import { t } from '@/i18n/i18n';
import { downloadLegalDocument } from '@/modules/legalDocuments/actions';
import type { LegalDocumentRow } from '@/modules/legalDocuments/types';
import { device } from '@/platform/device';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';

const isTablet = device.isTablet();

/** "Course: First aid", with the label in grey. */
function Fact({ label, value }: { label: string; value: string }) {
  const text = t('colon', { before: label, after: TextFormatter.wrapTextInColor(value) });
  return (
    <TRStyledText numberOfLines={3}>
      {TextFormatter.formatColorText(text, defaultColors.default.blue.secondary900, defaultColors.grey.medium)}
    </TRStyledText>
  );
}

/** What kind of document it is, whom and what it is about, and a button that opens its file. */
export const TRLegalDocumentsCard = memo(function TRLegalDocumentsCard({
  id,
  type,
  trainingTitle,
  trainingPathTitle,
  sendingDate = '',
}: LegalDocumentRow) {
  const dispatch = useDispatch();
  const facts = [
    { label: t('sending_date'), value: sendingDate },
    { label: t('training'), value: trainingTitle },
    { label: t('training_path'), value: trainingPathTitle },
  ];
  const download = (
    <TRButtonOutline
      title={t('download')}
      aria-label={`${t('download')}, ${type}`}
      iconName="fa-solid fa-down-to-bracket"
      // Right in the press: a browser opens a tab then, and only then.
      onPress={() => dispatch(downloadLegalDocument(id))}
    />
  );
  return (
    <View style={[cardButtonStyles.card, styles.card]} testID={`legal-document-${id}`}>
      <View style={styles.top}>
        <TRStyledText type="bold" role="heading" style={styles.type}>
          {type}
        </TRStyledText>
        {isTablet && download}
      </View>
      {facts.map(({ label, value }) => value !== '' && <Fact key={label} label={label} value={value} />)}
      {!isTablet && <View style={styles.bottom}>{download}</View>}
    </View>
  );
});

const styles = StyleSheet.create({
  card: { padding: Metrics.PAGE_PADDING, gap: Metrics.GRIDx1 },
  top: { flexDirection: 'row', alignItems: 'center', gap: Metrics.GRIDx2, marginBottom: Metrics.GRIDx1 },
  type: { flex: 1 },
  bottom: { alignItems: 'flex-end', marginTop: Metrics.GRIDx1 },
});
