import { type Ref, useEffect, useImperativeHandle, useLayoutEffect, useRef, useState } from 'react';
import { type BlurEvent, StyleSheet, type TextInput, View } from 'react-native';
import { FadeIn } from '@/components/basics/FadeIn/FadeIn';
import { TRActivityIndicator } from '@/components/basics/TRActivityIndicator/TRActivityIndicator';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { TRTextInput } from '@/components/fields/TRTextInput/TRTextInput';
import { useAppEvent } from '@/components/hooks/useAppEvent';
import { isRTLMode } from '@/i18n/direction';
import { t } from '@/i18n/i18n';
import { useCustomizationColors } from '@/modules/customization/selectors';
import { useDraft } from '@/modules/drafts/useDraft';
import type { getCommentDraft } from '@/modules/stepcomments/constants';
import { focus } from '@/platform/focus';
import { useKeyboard } from '@/platform/keyboard';
import { useScreenOrientation } from '@/platform/orientation/useScreenOrientation';
import { KeepsFocus } from '@/platform/textFields';
import { EVENTS } from '@/services/EventBus';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { fontsScales } from '@/theme/typography';
import { doNothing } from '@/utils/doNothing';

export interface CommentWriterHandle {
  show: () => void;
  hide: () => void;
  setPlaceholder: (text: string) => void;
}

interface TRCommentWriterProps {
  ref?: Ref<CommentWriterHandle>;
  /** The text belongs to what it answers. */
  draftName: ReturnType<typeof getCommentDraft>;
  onSubmitCallback: (text: string) => void;
  canSubmit: boolean;
  /** A comment is on its way. */
  isLoading: boolean;
  /** It is the one that stands here. */
  isSent?: boolean;
  /** Told when it comes and goes. */
  onVisibilityChange?: (isVisible: boolean) => void;
}

const LINES = 3;

/** Takes the place of the bar below the comments while somebody writes. */
export function TRCommentWriter({
  ref,
  draftName,
  onSubmitCallback,
  canSubmit,
  isLoading,
  isSent = false,
  onVisibilityChange = doNothing,
}: TRCommentWriterProps) {
  const { isKeyboardOpened, closeKeyboard } = useKeyboard();
  const orientation = useScreenOrientation();
  const bar = useRef<View>(null);
  const input = useRef<TextInput>(null);
  const [text, setText] = useDraft(draftName, '');
  const [placeholder, setPlaceholder] = useState('');
  // Turning the phone hides it, a keyboard that changes the window's height does not.
  const [shownIn, setShownIn] = useState<typeof orientation>();
  const isVisible = shownIn === orientation;

  useImperativeHandle(
    ref,
    () => ({
      show: () => setShownIn(orientation),
      hide: () => setShownIn(undefined),
      setPlaceholder,
    }),
    [orientation],
  );
  // Before anything else: what the writer covers cannot take the focus back.
  useLayoutEffect(() => onVisibilityChange(isVisible), [onVisibilityChange, isVisible]);
  useEffect(() => {
    if (!isVisible) return;
    const field = input.current;
    field?.focus();
    const comeBack = focus.enter(bar);
    return () => {
      field?.blur();
      comeBack();
    };
  }, [isVisible]);
  // The phone's button closes the keyboard alone, and leaves the focus in the field.
  useEffect(() => {
    if (!isKeyboardOpened) setShownIn(undefined);
  }, [isKeyboardOpened]);
  useAppEvent(EVENTS.ON_COMMENT_SENT, () => {
    // Somebody may be writing the next one.
    if (!isSent) return;
    setShownIn(undefined);
    closeKeyboard();
  });

  const hideWhenLeft = (event: BlurEvent) => {
    if (!focus.staysWithin(event, bar)) setShownIn(undefined);
  };
  return (
    <View
      ref={bar}
      style={[styles.bar, !isVisible && styles.hidden]}
      {...(!isVisible && focus.coveredProps)}
      testID="comment-writer"
    >
      <TRTextInput
        ref={input}
        aria-label={placeholder || t('write_a_comment')}
        autoCorrect={false}
        disableFullscreenUI
        multiline
        numberOfLines={LINES}
        onBlur={hideWhenLeft}
        // What is typed now would join what has left. A field that takes nothing would close the phone's keyboard.
        onChangeText={isSent ? doNothing : setText}
        placeholder={placeholder}
        placeholderTextColor={defaultColors.grey.medium}
        style={styles.input}
        value={text}
        testID="text-input-comment-writer"
      />
      {(isLoading || text.trim() !== '') && (
        // Otherwise a press would hide the writer first: some browsers give a pressed button no focus.
        <KeepsFocus>
          {isLoading ? (
            <TRActivityIndicator size="small" />
          ) : (
            <SendButton isEnabled={canSubmit} onPress={() => onSubmitCallback(text)} />
          )}
        </KeepsFocus>
      )}
    </View>
  );
}

function SendButton({ isEnabled, onPress }: { isEnabled: boolean; onPress: () => void }) {
  const { primary } = useCustomizationColors();
  return (
    <FadeIn duration={500}>
      <TRTouchableOpacity
        role="button"
        aria-label={t('send')}
        disabled={!isEnabled}
        onPress={onPress}
        style={[isRTLMode() && styles.mirrored, !isEnabled && styles.disabled]}
        testID="step_send_comment"
      >
        <TRIcon name="fa-solid fa-paper-plane-top" size={20} color={primary} />
      </TRTouchableOpacity>
    </FadeIn>
  );
}

const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    bottom: 0,
    start: 0,
    end: 0,
    flexDirection: 'row',
    alignItems: 'center',
    gap: Metrics.GRIDx2,
    padding: Metrics.GRIDx3,
    borderTopWidth: 1,
    borderTopColor: defaultColors.foundations.outlineCards,
    backgroundColor: defaultColors.foundations.white,
  },
  hidden: { opacity: 0, pointerEvents: 'none' },
  input: {
    flex: 1,
    height: LINES * fontsScales.default.lineHeight,
    color: defaultColors.labelsAndText.blackText,
    textAlignVertical: 'top',
  },
  mirrored: { transform: [{ scaleX: -1 }] },
  disabled: { opacity: 0.2 },
});
