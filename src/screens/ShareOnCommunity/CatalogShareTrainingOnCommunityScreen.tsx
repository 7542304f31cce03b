import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { TRButton } from '@/components/buttons/TRButton/TRButton';
import { TRFormTextarea } from '@/components/fields/TRFormTextarea/TRFormTextarea';
import { TRKeyboardAvoidingScrollView } from '@/components/lists/TRKeyboardAvoidingScrollView/TRKeyboardAvoidingScrollView';
import { t } from '@/i18n/i18n';
import { catalogTrainingHeadingSelector } from '@/modules/catalog/selectors';
import { useDraft } from '@/modules/drafts/useDraft';
import { useIsLandscape } from '@/platform/orientation/useScreenOrientation';
import type { RootState } from '@/store/current';
import { defaultColors } from '@/theme/colors';
import { DeviceInsets } from '@/theme/DeviceInsets';
import { Metrics } from '@/theme/Metrics';
import { NavigationService } from '@/utils/navigation/NavigationService';
import type { RouteParams } from '@/utils/navigation/routeParams';
import { SharedCourse } from './SharedCourse';

interface ScreenProps {
  route: { params: RouteParams['CatalogShareTrainingOnCommunity'] };
}

/** What the learner writes about the course, before they choose who reads it. */
export function CatalogShareTrainingOnCommunityScreen({ route }: ScreenProps) {
  const { trainingId } = route.params;
  const course = useSelector((state: RootState) => catalogTrainingHeadingSelector(state, trainingId));
  const [draft, setDraft] = useDraft(`message ${trainingId}`, '');
  // The draft goes with the first share. Whoever comes back from there may want to tell others the same.
  const [message, setMessage] = useState(draft);
  const write = (text: string) => {
    setMessage(text);
    setDraft(text);
  };
  const isLandscape = useIsLandscape();

  return (
    <View style={styles.page} testID="catalog_share_training_on_community_container">
      {course && (
        <TRKeyboardAvoidingScrollView style={[styles.content, isLandscape && styles.besideNotch]}>
          <SharedCourse course={course} />
          <View>
            <TRFormTextarea
              label={`${t('message')} (${t('optional')})`}
              placeholder={t('type_something')}
              value={message}
              onChangeText={write}
              testID="catalog_share_training_on_community_input_message"
            />
          </View>
          <TRButton
            text={t('next')}
            onPress={() =>
              NavigationService.navigate('CatalogShareTrainingOnCommunitySelectBoard', { trainingId, message })
            }
            style={styles.next}
            testID="catalog_share_training_on_community_button_next"
          />
        </TRKeyboardAvoidingScrollView>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: defaultColors.foundations.white },
  content: { gap: Metrics.GRIDx5, padding: Metrics.PAGE_PADDING },
  besideNotch: {
    marginHorizontal: DeviceInsets.getHorizontalSpace(),
    marginBottom: DeviceInsets.getBottomSpace(),
  },
  next: { alignSelf: 'flex-end' },
});
