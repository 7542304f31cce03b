import { StyleSheet, View } from 'react-native';
import { t } from '@/i18n/i18n';
import { device } from '@/platform/device';
import { defaultColors } from '@/theme/colors';
import { DeviceInsets } from '@/theme/DeviceInsets';
import { Spacing } from '@/theme/Spacing';
import { DomButton } from '../DomButton';
import { domToolkit } from '../toolkit/styles/domToolkit';

/** What the page shows above the footer, which a right or wrong answer colours. */
export type FooterDisplay = '' | 'main' | 'challenge' | 'correct' | 'incorrect';

interface FooterProps {
  onMySpace: () => void;
  switchCorrectionDisplay: () => void;
  displayCorrection: boolean;
  footerDisplay: FooterDisplay;
  displayChallengeDetails: boolean;
  displayChallengeResult: boolean;
}

const LOOKS: { [Display in FooterDisplay]?: object } = {
  correct: { ...domToolkit.domBgSuccessLt, borderTopWidth: 0 },
  incorrect: { ...domToolkit.domBgDangerLt, borderTopWidth: 0 },
};

const getLabel = ({ displayCorrection, displayChallengeDetails, displayChallengeResult }: FooterProps): string => {
  if (!displayChallengeDetails && displayChallengeResult) return t('domoscio.learning_session_result.my_challenge');
  return t(
    displayChallengeDetails || displayCorrection
      ? 'domoscio.learning_session_result.my_results'
      : 'domoscio.learning_session.learning_session.my_answers',
  );
};

export function Footer(props: FooterProps) {
  return (
    <View style={[styles.bar, props.displayCorrection && LOOKS[props.footerDisplay]]}>
      <View style={styles.button}>
        <DomButton type="secondary" onClickCallback={props.switchCorrectionDisplay} testID="domoscio-results-display">
          {getLabel(props)}
        </DomButton>
      </View>
      <View style={styles.button}>
        <DomButton onClickCallback={props.onMySpace} testID="domoscio-results-space">
          {t('domoscio.learning_session_result.my_space')}
        </DomButton>
      </View>
    </View>
  );
}

const isTablet = device.isTablet();

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    gap: isTablet ? 16 : 8,
    paddingTop: isTablet ? 24 : 16,
    paddingHorizontal: Spacing.NORMAL_PADDING,
    paddingBottom: DeviceInsets.getBottomSpace(Spacing.NORMAL_PADDING),
    borderTopWidth: 1,
    borderColor: defaultColors.foundations.outlineCards,
    backgroundColor: defaultColors.domoscio.surface.white,
  },
  button: { flex: 1 },
});
