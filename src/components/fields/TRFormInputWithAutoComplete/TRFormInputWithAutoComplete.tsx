import { type RefObject, useEffect, useEffectEvent, useId, useLayoutEffect, useRef, useState } from 'react';
import { BackHandler, StyleSheet, type TextInput, View } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { FormLabel } from '@/components/fields/FormLabel/FormLabel';
import { styles as inputStyles } from '@/components/fields/TRFormInput/TRFormInput';
import { TRKeywordItem } from '@/components/fields/TRKeywordItem/TRKeywordItem';
import { TRTextInput } from '@/components/fields/TRTextInput/TRTextInput';
import { useFocusState } from '@/components/fields/TRTextInput/useFocusState';
import { TRFlatList } from '@/components/lists/TRFlatList/TRFlatList';
import { isRTLMode } from '@/i18n/direction';
import { belowField, handOverFocus, KeepsFocus, keepTyping } from '@/platform/textFields';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { Spacing } from '@/theme/Spacing';

interface TRFormInputWithAutoCompleteProps<Tag> {
  label?: string;
  placeholder?: string;
  /** What has been chosen. */
  tags: readonly Tag[];
  onChangeTags: (tags: Tag[]) => void;
  /** What is offered for the typed text. */
  filterSuggestions: (text: string) => readonly Tag[];
  labelExtractor: (tag: Tag) => string;
  /** Tells tags apart, also those that read the same. */
  keyExtractor: (tag: Tag) => number | string;
  testID?: string;
}

/** Whoever types one of them takes the word for finished, but only what is offered can be chosen. */
const ENDS_WORD = /[,;\s]$/;

/** A field that collects tags out of those that it offers while somebody types. */
export function TRFormInputWithAutoComplete<Tag>({
  label = '',
  placeholder = '',
  tags,
  onChangeTags,
  filterSuggestions,
  labelExtractor,
  keyExtractor,
  testID = 'autocomplete_tags_input',
}: TRFormInputWithAutoCompleteProps<Tag>) {
  const [text, setText] = useState('');
  const input = useRef<TextInput>(null);
  const list = useRef<View>(null);
  const offer = useOffer();
  const [isFocused, focusTracking] = useFocusState(offer.focusTracking);
  const labelId = useId();
  const suggestions = offer.isWanted ? filterSuggestions(text) : [];
  const isOffering = suggestions.length > 0;

  const dismiss = useEffectEvent(() => {
    handOverFocus(list, input);
    offer.setWanted(false);
    return true;
  });
  useLayoutEffect(() => {
    if (!isOffering) return;
    const subscription = BackHandler.addEventListener('hardwareBackPress', () => dismiss());
    return () => subscription.remove();
  }, [isOffering]);

  const choose = (tag: Tag) => {
    keepTyping(list, input);
    onChangeTags([...tags, tag]);
    setText('');
  };
  const remove = (removed: Tag) => onChangeTags(tags.filter((tag) => keyExtractor(tag) !== keyExtractor(removed)));

  return (
    <View style={isOffering && styles.raised}>
      {label !== '' && <FormLabel label={label} nativeID={labelId} />}
      <View style={[inputStyles.input, styles.box, isFocused && inputStyles.inputFocus]}>
        {tags.map((tag) => (
          <Chip
            key={keyExtractor(tag)}
            id={keyExtractor(tag)}
            name={labelExtractor(tag)}
            input={input}
            onRemove={() => remove(tag)}
          />
        ))}
        <TRTextInput
          {...focusTracking}
          ref={input}
          aria-label={label || placeholder}
          aria-labelledby={label ? labelId : undefined}
          autoCapitalize="none"
          autoCorrect={false}
          onChangeText={(changed) => {
            setText(ENDS_WORD.test(changed) ? '' : changed);
            offer.setWanted(true);
          }}
          onKeyPress={({ nativeEvent }) => {
            if (nativeEvent.key === 'Backspace' && text === '') onChangeTags(tags.slice(0, -1));
          }}
          onSubmitEditing={() => setText('')}
          placeholder={placeholder}
          placeholderTextColor={defaultColors.grey.light}
          style={[styles.field, { textAlign: isRTLMode() ? 'right' : 'left' }]}
          submitBehavior="submit"
          testID={testID}
          underlineColorAndroid={defaultColors.transparent}
          value={text}
        />
      </View>
      <View ref={list} {...offer.focusTracking} aria-live="polite" style={belowField}>
        {isOffering && (
          <KeepsFocus style={[styles.list, { height: Math.min(suggestions.length * ROW_HEIGHT + 2, MAX_HEIGHT) }]}>
            <TRFlatList
              data={suggestions}
              itemSize={ROW_HEIGHT}
              keyExtractor={(tag) => String(keyExtractor(tag))}
              keyboardShouldPersistTaps="always"
              nestedScrollEnabled
              renderItem={({ item }) => (
                <TRTouchableOpacity
                  // A row takes the press also while that closes the keyboard.
                  useGestureHandler
                  hasNeighbours
                  aria-label={labelExtractor(item)}
                  onPress={() => choose(item)}
                  role="button"
                  style={styles.row}
                  testID={`${testID}_suggestion_${keyExtractor(item)}`}
                >
                  <TRStyledText numberOfLines={1} useDefaultLineHeight>
                    {labelExtractor(item)}
                  </TRStyledText>
                </TRTouchableOpacity>
              )}
              useSafeAreaViewInLandscape={false}
            />
          </KeepsFocus>
        )}
      </View>
    </View>
  );
}

/** Milliseconds in which the focus goes from the field to the list, or a press there that closes the keyboard ends. */
const LEAVE_DELAY = 300;

/** Whether suggestions are welcome: not once the focus is neither in the field nor among them. */
function useOffer() {
  const [isWanted, setWanted] = useState(false);
  const leaving = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(leaving.current), []);

  const stay = () => {
    clearTimeout(leaving.current);
    setWanted(true);
  };
  const leave = () => {
    clearTimeout(leaving.current);
    leaving.current = setTimeout(() => setWanted(false), LEAVE_DELAY);
  };
  return { isWanted, setWanted, focusTracking: { onFocus: stay, onBlur: leave } };
}

interface ChipProps {
  id: number | string;
  name: string;
  input: RefObject<TextInput | null>;
  onRemove: () => void;
}

/** A first press shows the cross, which removes it. */
function Chip({ id, name, input, onRemove }: ChipProps) {
  const [isSelected, setSelected] = useState(false);
  const chip = useRef<View>(null);
  const remove = () => {
    handOverFocus(chip, input);
    onRemove();
  };
  return (
    <View ref={chip} style={styles.chip}>
      <TRKeywordItem
        id={id}
        name={name}
        isSelected={isSelected}
        onValueChange={() => setSelected(!isSelected)}
        onPressRemove={remove}
        textProps={CHIP_TEXT}
        containerStyle={isSelected ? styles.selected : styles.unselected}
      />
    </View>
  );
}

const CHIP_TEXT = { numberOfLines: 1 };

/** Without the padding of the box, nor its border. */
const FIELD_HEIGHT = Metrics.INPUT_HEIGHT - Metrics.GRIDx2 - 2;
const ROW_HEIGHT = Metrics.GRIDx8;
const MAX_HEIGHT = 140;

const styles = StyleSheet.create({
  // What follows is drawn later, and the suggestions lie over it.
  raised: { zIndex: 1 },
  box: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    alignContent: 'center',
    gap: Metrics.GRIDx1,
    height: 'auto',
    minHeight: Metrics.INPUT_HEIGHT,
    paddingVertical: Metrics.GRIDx1,
  },
  chip: { maxWidth: '100%' },
  // The field has the colour that chosen names have elsewhere.
  unselected: { backgroundColor: defaultColors.foundations.white },
  selected: { backgroundColor: defaultColors.foundations.outlineCards },
  field: {
    flex: 1,
    minWidth: 100,
    height: FIELD_HEIGHT,
    paddingVertical: 0,
    color: defaultColors.labelsAndText.default,
  },
  list: {
    marginTop: Metrics.GRIDx1,
    borderWidth: 1,
    borderColor: Spacing.BORDER_COLOR,
    borderRadius: Spacing.BORDER_RADIUS,
    backgroundColor: defaultColors.foundations.white,
    overflow: 'hidden',
  },
  row: {
    height: ROW_HEIGHT,
    justifyContent: 'center',
    paddingHorizontal: Metrics.GRIDx3,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: Spacing.BORDER_COLOR,
  },
});
