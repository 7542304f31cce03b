import { Pressable, StyleSheet } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { defaultColors } from '@/theme/colors';

interface ChoiceProps {
  label: string;
  isChosen?: boolean;
  onPress: () => void;
  role?: 'radio' | 'tab' | 'button';
}

/** One of several, as the playground's own pages offer them. */
export const Choice = ({ label, isChosen = false, onPress, role = 'radio' }: ChoiceProps) => (
  <Pressable
    role={role}
    aria-checked={role === 'radio' ? isChosen : undefined}
    aria-selected={role === 'tab' ? isChosen : undefined}
    onPress={onPress}
    style={[styles.choice, isChosen && styles.chosen]}
  >
    <TRStyledText type="sSemiBold" forceColor color={isChosen ? white : undefined}>
      {label}
    </TRStyledText>
  </Pressable>
);

const { white, outlineCards } = defaultColors.foundations;

const styles = StyleSheet.create({
  choice: {
    minHeight: 36,
    maxWidth: '100%',
    justifyContent: 'center',
    paddingHorizontal: 12,
    borderRadius: 18,
    backgroundColor: outlineCards,
  },
  chosen: { backgroundColor: defaultColors.labelsAndText.default },
});
