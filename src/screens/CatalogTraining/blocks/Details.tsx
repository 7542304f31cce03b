import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { TRLabel } from '@/components/cards/TRLabel/TRLabel';
import { TRTextIcon2 } from '@/components/cards/TRTextIcon2/TRTextIcon2';
import { useOwnSelector } from '@/components/hooks/useOwnSelector';
import { WhiteLabelConfig } from '@/config/whiteLabelConfig';
import { t } from '@/i18n/i18n';
import { detailsGenerator } from '@/modules/catalogTraining/selectors';
import type { TrainingDetails } from '@/modules/catalogTraining/types';
import { device } from '@/platform/device';
import { defaultColors } from '@/theme/colors';
import type { IconName } from '@/theme/icons/names';
import { Metrics } from '@/theme/Metrics';

const isTablet = device.isTablet();
const TITLE_WIDTH = isTablet ? 200 : 170;
const KEYWORDS_TITLE_WIDTH = isTablet ? 150 : 120;
const { displayDetails } = WhiteLabelConfig.modules.catalog;

interface RowProps {
  title: string;
  iconName: IconName;
  titleWidth?: number;
  children: ReactNode;
}

const Row = ({ title, iconName, titleWidth = TITLE_WIDTH, children }: RowProps) => (
  <View style={styles.row}>
    <TRTextIcon2
      title={title}
      iconName={iconName}
      color={defaultColors.grey.medium}
      containerStyle={{ width: titleWidth }}
    />
    <View style={styles.content}>{typeof children === 'string' ? <Value text={children} /> : children}</View>
  </View>
);

const Value = ({ text }: { text: string }) => <TRStyledText type="s">{text}</TRStyledText>;

/** Who has made the course, and what it is about. */
export function Details({ trainingId }: { trainingId: number }) {
  const details = useOwnSelector(detailsGenerator, trainingId);
  const [isCollapsed, setCollapsed] = useState(false);
  if (!details) return null;
  return (
    <View style={styles.block}>
      <View role="heading">
        <TRTouchableOpacity
          role="button"
          aria-expanded={!isCollapsed}
          onPress={() => setCollapsed(!isCollapsed)}
          style={styles.title}
          testID="catalog-training-details-toggle"
        >
          <TRStyledText type="title6" numberOfLines={1}>
            {t('training_details')}
          </TRStyledText>
          <TRIcon
            name={isCollapsed ? 'fa-solid fa-chevron-down' : 'fa-solid fa-chevron-up'}
            size={isTablet ? 13 : 11}
          />
        </TRTouchableOpacity>
      </View>
      {!isCollapsed && <Rows {...details} />}
    </View>
  );
}

const Rows = ({ canDisplayCompanyName, companyName, languages, creators, keywords }: TrainingDetails) => (
  <>
    {displayDetails && canDisplayCompanyName && companyName !== '' && (
      <Row title={t('training_company')} iconName="fa-solid fa-landmark">
        {companyName}
      </Row>
    )}
    {displayDetails && languages !== '' && (
      <Row title={t('language')} iconName="fa-solid fa-language">
        {languages}
      </Row>
    )}
    {displayDetails && (
      <Row title={t('designers')} iconName="fa-solid fa-user">
        {creators}
      </Row>
    )}
    {keywords.length > 0 ? (
      <Row title={t('keywords')} iconName="fa-solid fa-key" titleWidth={KEYWORDS_TITLE_WIDTH}>
        <View style={styles.keywords}>
          {keywords.map(({ id, name }) => (
            <TRLabel key={id} content={name} containerStyle={styles.keyword} />
          ))}
        </View>
      </Row>
    ) : (
      <Row title={t('keywords')} iconName="fa-solid fa-key">
        {t('no_keyword')}
      </Row>
    )}
  </>
);

const styles = StyleSheet.create({
  block: { gap: Metrics.GRIDx3 },
  title: { flexDirection: 'row', alignItems: 'center', gap: Metrics.GRIDx2 },
  row: { flexDirection: 'row', alignItems: 'flex-start', gap: Metrics.GRIDx3 },
  content: { flex: 1 },
  keywords: { flexDirection: 'row', flexWrap: 'wrap' },
  keyword: { marginTop: 0, marginBottom: Metrics.GRIDx2 },
});
