/*
 * Lets the learner choose one of the listed times and passes it on to the introduction. The
 * route's params are held from the first render, and the question count in them decides which
 * times can be pressed. A pressed card reports its value through setTime, which marks that card
 * and wakes the start button. Nothing navigates before that button is pressed, and it then sends
 * the held params and the time together to 'BoostIntroduction'.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRButton } from '@/components/buttons/TRButton/TRButton';
import { TRAlertMessage } from '@/components/overlays/TRAlertMessage/TRAlertMessage';
import { TRStatusBarSpacer } from '@/components/pages/TRStatusBarSpacer/TRStatusBarSpacer';
import { t } from '@/i18n/i18n';
import { toCapitals } from '@/i18n/letterCase';
import { MIN_QUESTIONS_10MINS, MIN_QUESTIONS_15MINS, TIMERS_LIST } from '@/modules/boost/constants';
import { useCustomizationColors } from '@/modules/customization/selectors';
import { device } from '@/platform/device';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { NavigationService } from '@/utils/navigation/NavigationService';
import type { RouteParams } from '@/utils/navigation/routeParams';
import { BackgroundPictures, useLowerPlace } from '../BackgroundPictures';
import { RunFooter } from '../RunFooter';
import { TRBoostConfigurationHeader } from './TRBoostConfigurationHeader';
import { TRButtonConfiguration } from './TRButtonConfiguration';

/**
 * Read once when the module loads, because the style sheet at the end is built then too, outside
 * any render.
 */
const isTablet = device.isTablet();

/** How many questions a time needs. */
const NEEDED: Record<number, number | undefined> = { 10: MIN_QUESTIONS_10MINS, 15: MIN_QUESTIONS_15MINS };

/** Asks how much time the learner has for a course. */
export function BoostConfigurationScreen({ route }: { route: { params: RouteParams['BoostConfiguration'] } }) {
  // What the page has opened with.
  const [params] = useState(route.params);
  // Undefined until a card is pressed. No card is active in that state, and the start button stays
  // grey and disabled.
  const [time, setTime] = useState<number>();
  const { primary } = useCustomizationColors();
  const lowerPlace = useLowerPlace();
  // A route without a question count is treated as having 0, which turns off the times that NEEDED
  // lists with a minimum above 0.
  const { title, image, questions = 0 } = params;
  // Measured against the 15 minute minimum alone. With one question fewer than that the notice
  // appears and a timer of 15 is disabled, although a timer of 10 may still be open.
  const hasTooFew = questions < MIN_QUESTIONS_15MINS;

  return (
    <View style={styles.page} testID="boost_configuration_screen">
      <TRStatusBarSpacer />
      <TRBoostConfigurationHeader image={image} title={title ?? ''} />
      <View style={styles.body}>
        <BackgroundPictures top={25} bottom={lowerPlace} beyond={70} />
        <ScrollView bounces={false} contentContainerStyle={styles.content}>
          <TRStyledText type={isTablet ? 'bold' : 'sBold'} align="center" style={styles.question}>
            {toCapitals(t('time_question'))}
          </TRStyledText>
          {hasTooFew && (
            <TRAlertMessage
              text={t('there_is_not_enough_questions_available_for_all_the_options')}
              textAlign="center"
              testID="boost_configuration_not_enough_questions_alert"
            />
          )}
          <View role="radiogroup" aria-label={t('time_question')} style={styles.options}>
            {TIMERS_LIST.map((timer) => {
              // The choice lives in this one state value, so pressing another time releases the
              // one before without further work.
              const isActive = time === timer.value;
              // A timer that NEEDED does not list falls back to 0 and so stays open: for a timer
              // of 5 and no questions the test is 0 < 0, which is false. Exactly the minimum is
              // enough as well, since the comparison is strict.
              const disabled = questions < (NEEDED[timer.value] ?? 0);
              return (
                <TRButtonConfiguration
                  key={timer.title}
                  icon={timer.icon}
                  title={t(timer.title)}
                  value={timer.value}
                  showTime
                  isActive={isActive}
                  disabled={disabled}
                  onPress={setTime}
                  testID={`boost_configuration_button_time_${timer.value}_selected_${isActive}_disabled_${disabled}`}
                />
              );
            })}
          </View>
        </ScrollView>
      </View>
      <RunFooter>
        <TRButton
          text={t('start_boost')}
          iconName="fa-solid fa-bolt"
          color={time === undefined ? defaultColors.grey.light : primary}
          disabled={time === undefined}
          onPress={() => time !== undefined && NavigationService.navigate('BoostIntroduction', { ...params, time })}
          testID="boost_configuration_start_button"
        />
      </RunFooter>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: defaultColors.foundations.white },
  body: { flex: 1, backgroundColor: defaultColors.foundations.background },
  content: { gap: 8, padding: Metrics.GRIDx5 - 1, paddingTop: isTablet ? 56 : 40 },
  question: { marginBottom: isTablet ? 24 : 16 },
  options: { gap: 8 },
});
