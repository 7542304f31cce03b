import { StyleSheet, View } from 'react-native';
import { MarkedRow } from '@/components/fields/MarkedRow/MarkedRow';
import { speakMark } from '@/components/questions/spokenMarks';
import { useCustomizationColors } from '@/modules/customization/selectors';
import { highContrast } from '@/platform/highContrast';
import { HtmlToNativeViews } from '../../content/HtmlToNativeViews';
import { domHooks, domToolkit } from '../../toolkit';
import type { CheckboxStatus } from '../../toolkit/choice';
import type { CheckboxRecord, ItemDisplay } from '../../toolkit/types';
import { speakLabel } from '../labels';
import { LeftIcon } from './LeftIcon';

interface CheckboxProps {
  /** Its place among the choices. */
  cibling: number;
  /** "single" or "multiple". */
  type: string;
  checkbox: CheckboxRecord;
  display: ItemDisplay;
  onToggle: (place: number) => void;
}

const { domBgWhite, domBgDangerLt, domBorderDanger, domBgSuccessLt, domBorderSuccess, borderQcmBasic } = domToolkit;

const SUCCESS = [domBgSuccessLt, domBorderSuccess];

/** What others see by the colours. */
const SPOKEN: Record<CheckboxStatus, Parameters<typeof speakMark>[1]> = {
  default: 'neutral',
  checked: 'neutral',
  success: 'right',
  danger: 'wrong',
  correction: 'correction',
};

const LABEL = { color: '#103f4b', fontSize: 16, fontWeight: '300' } as const;
const LABEL_STYLES = { p: LABEL, span: LABEL };

/** One choice, as a card. */
export function Checkbox({ cibling, type, checkbox, display, onToggle }: CheckboxProps) {
  const { primary } = useCustomizationColors();
  const { colorByDisplay, status } = domHooks.getCheckboxColorsByDisplay(
    {
      basic: [domBgWhite, borderQcmBasic],
      checked: [domBgWhite, { borderColor: primary }],
      wrong: [domBgDangerLt, domBorderDanger],
      success: SUCCESS,
      correction: SUCCESS,
    },
    { checkbox, display },
  );
  return (
    <MarkedRow
      role={type === 'multiple' ? 'checkbox' : 'radio'}
      label={speakMark(speakLabel(checkbox.label, cibling), SPOKEN[status])}
      mark={<LeftIcon status={status} type={type} />}
      isSelected={checkbox.value}
      disabled={Boolean(display.correction)}
      onPress={() => onToggle(cibling)}
      style={[styles.card, colorByDisplay]}
      testID={`domoscio-choice-${cibling}`}
    >
      <View style={[styles.label, (status === 'success' || status === 'correction') && highContrast.hiddenEdge]}>
        <HtmlToNativeViews html={checkbox.label} origin="qcm" textAlign="left" tagsStyles={LABEL_STYLES} />
      </View>
    </MarkedRow>
  );
}

const styles = StyleSheet.create({
  card: { gap: 12, padding: 12, borderWidth: 2, borderRadius: 4 },
  label: { flex: 1 },
});
