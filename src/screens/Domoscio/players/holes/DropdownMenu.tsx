import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { TRBottomSheetBox } from '@/components/overlays/TRBottomSheetBox/TRBottomSheetBox';
import type { SheetHandle } from '@/components/overlays/TRBottomSheetContainer/types';
import { t } from '@/i18n/i18n';
import { defaultColors } from '@/theme/colors';
import { Spacing } from '@/theme/Spacing';
import { HtmlToNativeViews } from '../../content/HtmlToNativeViews';
import { speakContent } from '../../content/speakContent';
import type { HoleOption } from '../../toolkit/types';
import { boxStyles } from './boxStyles';

interface DropdownMenuProps {
  items: readonly HoleOption[];
  /** Called before the list opens. */
  onFocus: () => void;
  storeSelectAnswer: (optionId: number) => void;
  /** For screen readers. */
  label: string;
}

const OPTION_STYLES = { p: { fontSize: 16, fontWeight: '500', color: '#103F4B' } } as const;

/** A button that shows the chosen option, and opens the list of all. */
export function DropdownMenu({ items, onFocus, storeSelectAnswer, label }: DropdownMenuProps) {
  const list = useRef<SheetHandle>(null);
  const [isOpen, setOpen] = useState(false);
  const chosen = items.find(({ value }) => value);
  const placeholder = t('domoscio.learning_session.contents.holes.placeholder2');

  const choose = (option: HoleOption) => {
    list.current?.hide();
    storeSelectAnswer(option.id);
  };
  return (
    <>
      <TRTouchableOpacity
        role="button"
        aria-label={`${label}, ${chosen ? speakContent(chosen.label) : placeholder}`}
        aria-expanded={isOpen}
        onPress={() => {
          onFocus();
          setOpen(true);
          list.current?.show();
        }}
        style={[boxStyles.box, styles.button, !chosen && styles.empty, isOpen && boxStyles.active]}
        testID="hole-select"
      >
        <View style={styles.chosen}>
          {chosen ? (
            <HtmlToNativeViews html={chosen.label} tagsStyles={OPTION_STYLES} />
          ) : (
            <TRStyledText isDomoscio color={defaultColors.domoscio.text.disabledGrey} style={styles.placeholder}>
              {placeholder}
            </TRStyledText>
          )}
        </View>
        <TRIcon name={isOpen ? 'fa-solid fa-chevron-up' : 'fa-solid fa-chevron-down'} size={18} />
      </TRTouchableOpacity>
      <TRBottomSheetBox
        ref={list}
        inFront
        onClose={() => setOpen(false)}
        renderCustomContent={() => (
          <View role="radiogroup" aria-label={placeholder} style={styles.options}>
            {items.map((option, index) => (
              <TRTouchableOpacity
                hasNeighbours
                key={option.id}
                role="radio"
                aria-label={speakContent(option.label)}
                aria-checked={option.value}
                onPress={() => choose(option)}
                style={[styles.option, index > 0 && styles.separated]}
                testID={`hole-option-${option.id}`}
              >
                <HtmlToNativeViews html={option.label} tagsStyles={OPTION_STYLES} />
              </TRTouchableOpacity>
            ))}
          </View>
        )}
      />
    </>
  );
}

const styles = StyleSheet.create({
  button: { minHeight: 40, paddingHorizontal: 10, gap: Spacing.SMALLER_PADDING },
  empty: { width: 170 },
  chosen: { flexShrink: 1 },
  placeholder: { fontSize: 14 },
  options: { paddingHorizontal: Spacing.NORMAL_PADDING },
  option: { paddingVertical: Spacing.NORMAL_PADDING },
  separated: { borderTopWidth: 1, borderTopColor: '#ccc' },
});
