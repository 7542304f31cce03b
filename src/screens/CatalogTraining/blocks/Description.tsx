import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { TRTouchableWithoutFeedback } from '@/components/basics/TRTouchableWithoutFeedback/TRTouchableWithoutFeedback';
import { TRIconLink } from '@/components/cards/TRIconLink/TRIconLink';
import { useOwnSelector } from '@/components/hooks/useOwnSelector';
import { TRHtmlRenderer } from '@/components/richText/html/TRHtmlRenderer';
import { WhiteLabelConfig } from '@/config/whiteLabelConfig';
import { isRTLMode } from '@/i18n/direction';
import { t } from '@/i18n/i18n';
import { showTrainingProgram } from '@/modules/catalogTraining/actions';
import { descriptionGenerator } from '@/modules/catalogTraining/selectors';
import type { TrainingDescription } from '@/modules/catalogTraining/types';
import { device } from '@/platform/device';
import { LinkingService } from '@/services/linking/LinkingService';
import { Metrics } from '@/theme/Metrics';
import { NavigationService } from '@/utils/navigation/NavigationService';

interface OfTraining {
  trainingId: number;
}

const open = (address: string) => () => void LinkingService.openUrl(address);

/** The short description. The whole one has a page of its own. */
export function Description({ trainingId }: OfTraining) {
  const data = useOwnSelector(descriptionGenerator, trainingId);
  if (!data) return null;
  return (
    <View style={styles.block}>
      <ShortDescription trainingId={trainingId} {...data} />
      <Links trainingId={trainingId} {...data} />
    </View>
  );
}

function ShortDescription({ trainingId, shortDescription, hasDescription }: OfTraining & TrainingDescription) {
  const openWhole = () => NavigationService.navigate('CatalogDescription', { trainingId });
  const title = (
    <TRStyledText type="title6" numberOfLines={1}>
      {t('description')}
    </TRStyledText>
  );

  return (
    // The text is for fingers and mice. Keyboards and screen readers have the title, and read the text by itself.
    <TRTouchableWithoutFeedback
      accessible={false}
      focusable={false}
      disabled={!hasDescription}
      onPress={openWhole}
      testID="catalog-short-description"
    >
      <View style={styles.texts}>
        <View role="heading" style={styles.title}>
          {hasDescription ? (
            <TRTouchableOpacity
              role="button"
              onPress={openWhole}
              style={styles.title}
              testID="catalog-description-open"
            >
              {title}
              <TRIcon name="fa-solid fa-chevron-right" size={device.isTablet() ? 19 : 17} style={styles.chevron} />
            </TRTouchableOpacity>
          ) : (
            title
          )}
        </View>
        <TRHtmlRenderer html={shortDescription} />
      </View>
    </TRTouchableWithoutFeedback>
  );
}

function Links({
  trainingId,
  canDownloadTrainingProgram,
  externalUrl,
  presentationFiles,
  rules,
}: OfTraining & TrainingDescription) {
  const dispatch = useDispatch();
  const hasProgram =
    canDownloadTrainingProgram && WhiteLabelConfig.modules.catalog.displayDownloadTrainingProgramButton;
  if (!hasProgram && !externalUrl && !presentationFiles.length && !rules) return null;

  return (
    <View style={styles.links}>
      {hasProgram && (
        <TRIconLink
          title={t('training_program')}
          iconName="fa-solid fa-down-to-bracket"
          onPress={() => dispatch(showTrainingProgram(trainingId))}
        />
      )}
      {externalUrl !== '' && (
        <TRIconLink title={t('more_on_the_training')} iconName="fa-solid fa-earth-europe" onPress={open(externalUrl)} />
      )}
      {presentationFiles.map(({ presentationId, presentationName, presentationUrl }) => (
        <TRIconLink
          key={presentationId}
          title={presentationName}
          iconName="fa-solid fa-file"
          onPress={open(presentationUrl)}
        />
      ))}
      {rules ? <TRIconLink title={t('rules')} iconName="fa-solid fa-file" onPress={open(rules)} /> : null}
    </View>
  );
}

const styles = StyleSheet.create({
  block: { gap: Metrics.GRIDx4 },
  texts: { gap: Metrics.GRIDx2 },
  title: { flexDirection: 'row', alignItems: 'center', gap: Metrics.GRIDx2 },
  chevron: { transform: [{ scaleX: isRTLMode() ? -1 : 1 }] },
  links: { gap: Metrics.GRIDx3 },
});
