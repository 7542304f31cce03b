import { StyleSheet, View } from 'react-native';
import { useFontStyles } from '@/components/basics/TRStyledText/useFontStyles';
import { TRTextInput } from '@/components/fields/TRTextInput/TRTextInput';
import { t } from '@/i18n/i18n';
import { OPEN_SANS } from '@/services/fonts/fonts';
import { defaultColors } from '@/theme/colors';
import { escapeHtml } from '@/utils/htmlText';
import type { ItemDisplay, TypedHole } from '../../toolkit/types';
import { boxStyles } from './boxStyles';
import { HoleCorrection } from './HoleCorrection';

interface HoleInputProps {
  hole: TypedHole;
  display: ItemDisplay;
  /** The hole's number. */
  cibling: number;
  /** The place of the hole that was used last. */
  focusedIndex?: number;
  callback: (text: string, position: number) => void;
  /** For screen readers. */
  label: string;
}

const MAX_LENGTH = 50;

/** A field in a text. */
export function HoleInput({ hole, display, cibling, focusedIndex, callback, label }: HoleInputProps) {
  const { regular } = useFontStyles(OPEN_SANS);
  const { value, correction, right } = hole;
  if (display.correction) return <HoleCorrection isCorrect={right} value={escapeHtml(value)} correction={correction} />;

  const position = cibling - 1;
  return (
    <View style={[boxStyles.box, styles.box, position === focusedIndex && boxStyles.active]}>
      <TRTextInput
        aria-label={label}
        value={value}
        onChangeText={(text) => callback(text, position)}
        onFocus={() => callback(value, position)}
        maxLength={MAX_LENGTH}
        placeholder={t('domoscio.learning_session.contents.holes.placeholder')}
        placeholderTextColor={defaultColors.domoscio.text.disabledGrey}
        // Help with the spelling would change the answer, or give it away.
        autoCapitalize="none"
        autoComplete="off"
        autoCorrect={false}
        spellCheck={false}
        style={[regular, styles.field]}
        testID="hole-input"
      />
    </View>
  );
}

const styles = StyleSheet.create({
  box: { width: 180, height: 40 },
  // Phones zoom into a field whose letters are smaller.
  field: { width: 164, height: '100%', fontSize: 16, color: '#103F4B' },
});
