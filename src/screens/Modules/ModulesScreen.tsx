import { StyleSheet } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { useFontStyles } from '@/components/basics/TRStyledText/useFontStyles';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { cardButtonStyles } from '@/components/cards/TRCard/cardButtonStyles';
import { TRFlatList } from '@/components/lists/TRFlatList/TRFlatList';
import { TRImage } from '@/components/media/TRImage/TRImage';
import { TextFormatter } from '@/components/richText/TextFormatter/TextFormatter';
import { TREmptyContent } from '@/components/status/TREmptyContent/TREmptyContent';
import { t } from '@/i18n/i18n';
import picture from '@/images/illu/learning/module-online.svg';
import { useIsConnected } from '@/modules/connection/selectors';
import { useCustomizationColors } from '@/modules/customization/selectors';
import { device } from '@/platform/device';
import { Metrics } from '@/theme/Metrics';
import { NavigationService } from '@/utils/navigation/NavigationService';
import type { OpenedModule, RouteParams } from '@/utils/navigation/routeParams';

const PICTURE_SIZE = device.isTablet() ? 48 : 32;
const getKey = ({ moduleId }: OpenedModule) => String(moduleId);
const renderModule = ({ item }: { item: OpenedModule }) => <TRTrainingModuleItem {...item} />;

/** The route "Modules": parts of courses that have just opened. */
export function ModulesScreenContainer({ route }: { route?: { params?: RouteParams['Modules'] } }) {
  const isConnected = useIsConnected();
  return (
    <TRFlatList
      data={route?.params?.modules ?? []}
      renderItem={renderModule}
      keyExtractor={getKey}
      paddingHorizontal={Metrics.PAGE_PADDING}
      paddingVertical={Metrics.PAGE_PADDING}
      withBottomSpace={isConnected}
      ListEmptyComponent={<TREmptyContent iconName="fa-solid fa-book-bookmark" text={t('no_module')} />}
      testID="modules-screen"
    />
  );
}

function TRTrainingModuleItem({ trainingId, trainingTitle, moduleTitle }: OpenedModule) {
  const { primary } = useCustomizationColors();
  const { bold } = useFontStyles();
  const text = t('module_for_training', {
    moduleTitle: TextFormatter.wrapTextInStyle(moduleTitle),
    trainingTitle,
  });
  return (
    <TRTouchableOpacity
      role="button"
      onPress={() => NavigationService.navigate('Training', { trainingId, title: trainingTitle })}
      style={[cardButtonStyles.card, styles.card]}
      testID="training-module-item"
    >
      <TRImage source={picture} width={PICTURE_SIZE} height={PICTURE_SIZE} />
      <TRStyledText style={styles.text}>
        {TextFormatter.formatStyleText(text, { ...bold, color: primary })}
      </TRStyledText>
    </TRTouchableOpacity>
  );
}

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Metrics.GRIDx3,
    marginBottom: Metrics.GRIDx3,
    padding: Metrics.CARD_PADDING,
  },
  text: { flex: 1 },
});
