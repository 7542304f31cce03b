/*
 * Draws the dark card at the top of boost's home, with a greeting, a short prompt, a button for
 * the introductory slides and the search field. It decides nothing itself: text goes up through
 * onChangeText and a press on the icon through showOnboardingBoost. BoostScreen does the waiting
 * and the searching.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { TRIconInput } from '@/components/fields/TRIconInput/TRIconInput';
import { t } from '@/i18n/i18n';
import { device } from '@/platform/device';
import { defaultColors } from '@/theme/colors';
import { Spacing } from '@/theme/Spacing';

interface TRTrainingSearchProps {
  /**
   * Put into the translated greeting as username.
   */
  firstName: string;
  /** Results stand closer below. */
  reduceBottomMargin: boolean;
  /**
   * Called by the round information icon beside the prompt. Whether the slides can be shown at the
   * moment is the caller's decision.
   */
  showOnboardingBoost: () => void;
  /**
   * Passed to the field as its value, and '' when left out.
   */
  searchValue?: string;
  /** Hears every letter. */
  onChangeText?: (text: string) => void;
}

/**
 * The palette is renamed to shades because default is a reserved word and cannot name a variable.
 */
const { foundations, default: shades } = defaultColors;

/** Greets the learner above everything that can be boosted, and searches it. */
export const TRTrainingSearch = memo(function TRTrainingSearch({
  firstName,
  reduceBottomMargin,
  showOnboardingBoost,
  searchValue = '',
  onChangeText,
}: TRTrainingSearchProps) {
  // closer comes after card in the style list, so its bottom margin replaces the larger one while
  // a search is on. The information button holds nothing but an icon, which is why it needs a
  // label of its own for screen readers.
  return (
    <View style={[styles.card, reduceBottomMargin && styles.closer]}>
      <TRStyledText type={device.isTablet() ? 'lBold' : 'bold'} color={foundations.white} role="heading">
        {t('sprint_greetings', { username: firstName })}
      </TRStyledText>
      <View style={styles.subtitle} testID="boost-screen-training-search-subtitle-container">
        <TRStyledText color={foundations.white} style={styles.text}>
          {t('choose_course_to_start_boost')}
        </TRStyledText>
        <TRTouchableOpacity
          role="button"
          aria-label={t('informations')}
          onPress={showOnboardingBoost}
          testID="boost-screen-show-onboarding-button"
        >
          <TRIcon
            name="fa-solid fa-circle-info"
            size={25}
            color={foundations.white}
            testID="boost-screen-show-onboarding-button-icon"
          />
        </TRTouchableOpacity>
      </View>
      <TRIconInput
        iconName="fa-solid fa-magnifying-glass"
        backgroundContainerColor={foundations.white}
        placeholder={t('search')}
        autoCapitalize="none"
        allowInputClear
        value={searchValue}
        onChangeText={onChangeText}
        testID="boost_search_input"
      />
    </View>
  );
});

/**
 * flexShrink lets a long prompt wrap onto more lines; without it the text could push the icon out
 * of the row.
 */
const styles = StyleSheet.create({
  card: {
    gap: Spacing.NORMAL_PADDING,
    marginBottom: Spacing.BIGGER_PADDING,
    padding: Spacing.NORMAL_PADDING,
    borderRadius: Spacing.BORDER_RADIUS,
    backgroundColor: shades.blue.secondary900,
  },
  closer: { marginBottom: Spacing.VERTICAL_PADDING },
  subtitle: { flexDirection: 'row', alignItems: 'center', gap: Spacing.SMALLER_PADDING, maxWidth: '95%' },
  text: { flexShrink: 1 },
});
