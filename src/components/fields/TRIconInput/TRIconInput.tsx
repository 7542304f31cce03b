import { type Ref, useId, useImperativeHandle, useRef, useState } from 'react';
import { type StyleProp, StyleSheet, type TextInput, type TextStyle, View, type ViewStyle } from 'react-native';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { useFontStyles } from '@/components/basics/TRStyledText/useFontStyles';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { FormLabel } from '@/components/fields/FormLabel/FormLabel';
import { useFocusState } from '@/components/fields/TRTextInput/useFocusState';
import { useKeptFocus } from '@/components/lists/TRLazyLoadingFlatList/typedField';
import { isRTLMode } from '@/i18n/direction';
import { t } from '@/i18n/i18n';
import { handOverFocus, KeepsFocus, LeftToRight, TextEntry } from '@/platform/textFields';
import type { TextEntryProps } from '@/platform/textFields/types';
import { defaultColors } from '@/theme/colors';
import type { IconName } from '@/theme/icons/names';
import { Metrics } from '@/theme/Metrics';
import { fontsScales } from '@/theme/typography';
import { useShownText } from './useShownText';

export interface TRIconInputHandle {
  focus: () => void;
  blur: () => void;
  /** Like `replace('')`. */
  clear: () => void;
  /** Changes the text without a call of `onChangeText`. */
  replace: (text: string) => void;
}

interface TRIconInputProps extends Omit<TextEntryProps, 'ref' | 'style'> {
  ref?: Ref<TRIconInputHandle>;
  iconName: IconName;
  iconColor?: string;
  iconSize?: number;
  /** Followed when it changes; the owner need not give back what is typed. */
  value?: string;
  allowInputClear?: boolean;
  /** Stands before the text and is no part of it. */
  prefix?: string;
  /** Also in a layout from right to left. */
  forceLTR?: boolean;
  label?: string;
  hasError?: boolean;
  backgroundContainerColor?: string;
  /** Of the box. */
  style?: StyleProp<ViewStyle>;
  inputStyle?: StyleProp<TextStyle>;
}

const { contextual, default: accents, foundations, grey, transparent } = defaultColors;

/** While a password can be read, no keyboard should learn it and no spelling service receive it. */
const SECRET = { autoCapitalize: 'none', autoCorrect: false, spellCheck: false } as const;

export function TRIconInput({
  ref,
  iconName,
  iconColor = grey.light,
  iconSize = 25,
  value,
  defaultValue = '',
  onChangeText,
  allowInputClear = false,
  prefix,
  forceLTR = false,
  label,
  hasError = false,
  secureTextEntry = false,
  backgroundContainerColor = foundations.background,
  placeholderTextColor = grey.light,
  style,
  inputStyle,
  testID = '',
  onFocus,
  onBlur,
  ...props
}: TRIconInputProps) {
  const { regular } = useFontStyles();
  const [isFocused, focusTracking] = useFocusState({ onFocus, onBlur });
  const wasTypedIn = useKeptFocus(testID, isFocused);
  const [text, setText] = useShownText(value, defaultValue);
  const [isMasked, setMasked] = useState(secureTextEntry);
  const input = useRef<TextInput>(null);
  const clearButton = useRef<View>(null);
  const labelId = useId();

  const empty = () => {
    input.current?.clear();
    setText('');
  };
  useImperativeHandle(ref, () => ({
    focus: () => input.current?.focus(),
    blur: () => input.current?.blur(),
    clear: empty,
    replace: setText,
  }));

  const change = (changed: string) => {
    setText(changed);
    onChangeText?.(changed);
  };
  const clear = () => {
    handOverFocus(clearButton, input);
    empty();
    onChangeText?.('');
  };

  const Box = forceLTR ? LeftToRight : View;
  return (
    <>
      {label ? <FormLabel label={label} nativeID={labelId} /> : null}
      <Box
        style={[
          styles.box,
          isFocused && styles.focused,
          style,
          hasError && styles.error,
          { backgroundColor: backgroundContainerColor },
        ]}
      >
        <View style={styles.icon}>
          <TRIcon name={iconName} size={iconSize} color={iconColor} />
        </View>
        {prefix ? (
          <TRStyledText color={grey.light} useDefaultLineHeight>
            {prefix}
          </TRStyledText>
        ) : null}
        <TextEntry
          aria-label={label || props.placeholder}
          aria-labelledby={label ? labelId : undefined}
          {...(secureTextEntry && SECRET)}
          autoFocus={wasTypedIn}
          {...props}
          {...focusTracking}
          ref={input}
          allowFontScaling={false}
          aria-invalid={hasError}
          onChangeText={change}
          placeholderTextColor={placeholderTextColor}
          secureTextEntry={isMasked}
          style={[
            styles.input,
            { marginEnd: allowInputClear ? CLEAR_WIDTH : Metrics.GRIDx3 },
            // Inside of a field the sides are those of the screen.
            { textAlign: isRTLMode() && !forceLTR ? 'right' : 'left' },
            inputStyle,
            regular,
          ]}
          testID={testID || undefined}
          underlineColorAndroid={transparent}
          value={text}
        />
        {secureTextEntry && (
          <KeepsFocus>
            <TRTouchableOpacity
              aria-checked={!isMasked}
              aria-label={t('view')}
              onPress={() => setMasked(!isMasked)}
              role="switch"
              style={styles.toggle}
              testID={`${testID}_toggle_security_text_entry`}
            >
              <TRIcon name={isMasked ? 'fa-solid fa-eye-slash' : 'fa-solid fa-eye'} size={20} color={grey.light} />
            </TRTouchableOpacity>
          </KeepsFocus>
        )}
        {allowInputClear && text !== '' && (
          <KeepsFocus style={styles.clear}>
            <TRTouchableOpacity
              ref={clearButton}
              aria-label={t('remove')}
              onPress={clear}
              role="button"
              style={styles.clearButton}
              testID={`${testID}_clear_text`}
            >
              <TRIcon name="fa-solid fa-circle-xmark" size={16} color={grey.medium} />
            </TRTouchableOpacity>
          </KeepsFocus>
        )}
      </Box>
    </>
  );
}

const CLEAR_WIDTH = Metrics.GRIDx8;

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    height: Metrics.INPUT_HEIGHT,
    borderRadius: Metrics.INPUT_HEIGHT / 2,
    borderWidth: 1,
    borderColor: transparent,
  },
  focused: { borderColor: grey.medium },
  error: { borderColor: contextual.toastError },
  icon: { width: 60, alignItems: 'center' },
  input: {
    flex: 1,
    height: 0.95 * Metrics.INPUT_HEIGHT,
    paddingVertical: 0,
    color: accents.blue.secondary900,
    fontSize: fontsScales.default.fontSize,
  },
  toggle: { width: 20, marginEnd: Metrics.GRIDx3 },
  clear: { position: 'absolute', end: 0, top: 0, bottom: 0, width: CLEAR_WIDTH },
  clearButton: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
