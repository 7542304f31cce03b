import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRButton } from '@/components/buttons/TRButton/TRButton';
import { TRIconInput } from '@/components/fields/TRIconInput/TRIconInput';
import { t } from '@/i18n/i18n';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';

interface TRLoginForgottenFormProps {
  introText: string;
  /** How it went. */
  message?: string;
  isErrorMessage?: boolean;
  onUsernameChange: (text: string) => void;
  onPress: () => void;
  isLoading: boolean;
  isDisabled: boolean;
}

const { foundations, pills, contextual } = defaultColors;

/** Asks for the name that an e-mail goes to. */
export const TRLoginForgottenForm = memo(function TRLoginForgottenForm({
  introText,
  message = '',
  isErrorMessage = false,
  onUsernameChange,
  onPress,
  isLoading,
  isDisabled,
}: TRLoginForgottenFormProps) {
  const submit = () => {
    if (!isDisabled && !isLoading) onPress();
  };
  return (
    <View style={styles.page} testID="forgotten-password-page">
      <TRStyledText>{introText}</TRStyledText>
      <TRIconInput
        autoCapitalize="none"
        autoComplete="username"
        autoCorrect={false}
        iconName="fa-solid fa-user"
        onChangeText={onUsernameChange}
        onSubmitEditing={submit}
        placeholder={t('username')}
        returnKeyType="send"
        testID="forgotten-password-page-input"
      />
      {message !== '' && (
        <TRStyledText
          align="center"
          color={isErrorMessage ? pills.finished : contextual.quizGoodAnswer}
          role={isErrorMessage ? 'alert' : 'status'}
        >
          {message}
        </TRStyledText>
      )}
      <TRButton
        disabled={isDisabled}
        isLoading={isLoading}
        onPress={submit}
        testID="forgotten-password-page-send-button"
        text={t('send')}
      />
    </View>
  );
});

const styles = StyleSheet.create({
  page: { flex: 1, gap: Metrics.GRIDx4, padding: Metrics.PAGE_PADDING, backgroundColor: foundations.white },
});
