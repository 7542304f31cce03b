import { type Ref, useEffect, useEffectEvent, useImperativeHandle, useLayoutEffect, useRef, useState } from 'react';
import {
  BackHandler,
  type HardwareBackPressEvent,
  StyleSheet,
  type TextInput,
  type TextInputProps,
  View,
} from 'react-native';
import { useDispatch, useSelector, useStore } from 'react-redux';
import { TRActivityIndicator } from '@/components/basics/TRActivityIndicator/TRActivityIndicator';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { TRTextInput } from '@/components/fields/TRTextInput/TRTextInput';
import { isRTLMode } from '@/i18n/direction';
import { t } from '@/i18n/i18n';
import { postMessage } from '@/modules/community/actions';
import { type Attachment, toContent } from '@/modules/community/attachments';
import { getTextDraft, isPostingSelector, type WrittenPlace } from '@/modules/community/writing';
import { useCustomizationColors } from '@/modules/customization/selectors';
import { useDraft } from '@/modules/drafts/useDraft';
import { useKeyboard } from '@/platform/keyboard';
import { useIsLandscape } from '@/platform/orientation/useScreenOrientation';
import { endsTyping, growing, handOverFocus, KeepsFocus } from '@/platform/textFields';
import type { RootState } from '@/store/current';
import { defaultColors } from '@/theme/colors';
import { DeviceInsets } from '@/theme/DeviceInsets';
import { Metrics } from '@/theme/Metrics';
import { Spacing } from '@/theme/Spacing';
import { createTypingSignal } from './typing';

export interface WriterHandle {
  focus: () => void;
}

interface TRCommunityMessageWriterProps {
  ref?: Ref<WriterHandle>;
  place: WrittenPlace;
  /** Nothing that the page waits for speaks against it. */
  canSend: boolean;
  attachments: Attachment[];
  autoFocus?: boolean;
  /** Told when the message has arrived, if somebody still looks at the page. */
  onSent: () => void;
  onPressPlusButton: () => void;
  disabledPlusButton: boolean;
}

/** Lets Back leave the field alone, as a phone closes its keyboard before anything else. */
function useBackWhileWriting(isWriting: boolean, leave: () => void): void {
  const goBack = useEffectEvent((press: HardwareBackPressEvent) => {
    leave();
    return endsTyping(press);
  });
  // A notification can lead elsewhere while the field has the focus.
  useLayoutEffect(() => {
    if (!isWriting) return;
    const subscription = BackHandler.addEventListener('hardwareBackPress', (press) => goBack(press));
    return () => subscription.remove();
  }, [isWriting]);
}

/** Enter begins a new line. Whoever has a keyboard with more keys sends by one of them. */
function isSendKey({ key, ctrlKey, metaKey }: Partial<KeyboardEvent>): boolean {
  return key === 'Enter' && (ctrlKey === true || metaKey === true);
}

/** The bar in which somebody writes a message. What stands there stays until it has arrived. */
export function TRCommunityMessageWriter({
  ref,
  place,
  canSend,
  attachments,
  autoFocus,
  onSent,
  onPressPlusButton,
  disabledPlusButton,
}: TRCommunityMessageWriterProps) {
  const dispatch = useDispatch();
  const store = useStore<RootState>();
  const input = useRef<TextInput>(null);
  const sendButton = useRef<View>(null);
  const { isKeyboardOpened, keyboardSpace, closeKeyboard } = useKeyboard();
  const [text, setText] = useDraft(getTextDraft(place), '');
  const [isWriting, setWriting] = useState(false);
  const [signalTyping] = useState(() => createTypingSignal(place.talkId));
  const isPosting = useSelector((state: RootState) => isPostingSelector(state, place));
  const hasFiles = attachments.length > 0;
  const mayPost = canSend && !isPosting && (text.trim() !== '' || hasFiles);

  useImperativeHandle(ref, () => ({ focus: () => input.current?.focus() }), []);
  // A keyboard on the screen takes the first Back for itself, and leaves the field the focus.
  const isKeyboardLeft = keyboardSpace > 0 && !isKeyboardOpened;
  useBackWhileWriting(isWriting && !isKeyboardLeft, () => input.current?.blur());

  const finish = useEffectEvent(() => {
    if (isKeyboardOpened) closeKeyboard();
    onSent();
  });
  const [watch] = useState(() => ({ onSent: undefined as (() => void) | undefined }));
  useEffect(() => {
    watch.onSent = () => finish();
    return () => {
      watch.onSent = undefined;
    };
  }, [watch]);

  const change = (changed: string) => {
    setText(changed);
    signalTyping();
  };
  const post = () => {
    // The second of two quick presses comes before anything is drawn anew.
    if (!mayPost || isPostingSelector(store.getState(), place)) return;
    handOverFocus(sendButton, input);
    const onSuccess = () => watch.onSent?.();
    dispatch(postMessage(place.talkId, place.threadId, toContent(text, attachments), onSuccess, attachments));
  };
  const onKeyPress: TextInputProps['onKeyPress'] = (event) => {
    if (!isSendKey(event.nativeEvent)) return;
    event.preventDefault();
    post();
  };

  return (
    <View style={[styles.bar, useIsLandscape() && styles.besideNotch]} testID="community-writer">
      <AddButton isEnabled={!disabledPlusButton} onPress={onPressPlusButton} />
      <View style={styles.field}>
        <TRTextInput
          ref={input}
          aria-label={t('type_something')}
          autoCorrect={false}
          autoFocus={autoFocus}
          caretHidden={isPosting}
          disableFullscreenUI
          editable={!isPosting}
          multiline
          numberOfLines={1}
          onBlur={() => setWriting(false)}
          onChangeText={change}
          onFocus={() => setWriting(true)}
          onKeyPress={onKeyPress}
          placeholder={t('type_something')}
          placeholderTextColor={defaultColors.grey.medium}
          // The list shows it already.
          style={[styles.input, isPosting && !hasFiles && styles.unseen]}
          underlineColorAndroid="transparent"
          value={text}
          testID="community-writer-input"
        />
        {!isPosting && hasFiles && <FilesCount count={attachments.length} />}
        {/* Also for the second of two quick presses, which finds no button any more. */}
        <KeepsFocus>
          {isPosting ? (
            !hasFiles && <TRActivityIndicator size="small" />
          ) : (
            <SendButton ref={sendButton} isEnabled={mayPost} onPress={post} />
          )}
        </KeepsFocus>
      </View>
    </View>
  );
}

function AddButton({ isEnabled, onPress }: { isEnabled: boolean; onPress: () => void }) {
  const { primary } = useCustomizationColors();
  return (
    <TRTouchableOpacity
      role="button"
      aria-label={t('step_file_upload.add_files')}
      disabled={!isEnabled}
      onPress={onPress}
      style={[styles.round, styles.add, { backgroundColor: isEnabled ? primary : defaultColors.grey.light }]}
      testID="community-writer-add"
    >
      <TRIcon name="fa-solid fa-plus" size={16} color={defaultColors.foundations.white} />
    </TRTouchableOpacity>
  );
}

function FilesCount({ count }: { count: number }) {
  const { primary } = useCustomizationColors();
  return (
    <View style={[styles.round, styles.count, { backgroundColor: primary }]}>
      <TRStyledText type="sBold" color={defaultColors.foundations.white}>
        {count}
      </TRStyledText>
    </View>
  );
}

function SendButton({ ref, isEnabled, onPress }: { ref: Ref<View>; isEnabled: boolean; onPress: () => void }) {
  const { primary } = useCustomizationColors();
  return (
    <TRTouchableOpacity
      ref={ref}
      role="button"
      aria-label={t('send')}
      disabled={!isEnabled}
      onPress={onPress}
      style={isRTLMode() && styles.mirrored}
      testID="community-writer-send"
    >
      <TRIcon name="fa-solid fa-paper-plane-top" size={20} color={isEnabled ? primary : defaultColors.grey.light} />
    </TRTouchableOpacity>
  );
}

const ADD_SIZE = 32;
const COUNT_SIZE = 20;
/** In points. Beyond it the text scrolls. */
const LARGEST_HEIGHT = 120;

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'flex-end', gap: Metrics.GRIDx2 },
  besideNotch: { marginHorizontal: DeviceInsets.getHorizontalSpace() },
  round: { alignItems: 'center', justifyContent: 'center' },
  add: { width: ADD_SIZE, height: ADD_SIZE, marginBottom: 4, borderRadius: ADD_SIZE / 2 },
  count: { minWidth: COUNT_SIZE, height: COUNT_SIZE, borderRadius: COUNT_SIZE / 2 },
  field: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: Metrics.GRIDx2,
    minHeight: 40,
    paddingHorizontal: Metrics.GRIDx3,
    borderWidth: 1,
    borderColor: defaultColors.foundations.outlineCards,
    borderRadius: Spacing.BORDER_RADIUS,
    backgroundColor: defaultColors.foundations.white,
  },
  input: {
    flex: 1,
    maxHeight: LARGEST_HEIGHT,
    paddingVertical: Metrics.GRIDx1,
    color: defaultColors.labelsAndText.blackText,
    textAlignVertical: 'center',
    ...growing,
  },
  unseen: { color: 'transparent' },
  mirrored: { transform: [{ scaleX: -1 }] },
});
