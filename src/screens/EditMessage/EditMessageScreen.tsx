import { useRef, useState } from 'react';
import { KeyboardAvoidingView, StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { TRTouchableWithoutFeedback } from '@/components/basics/TRTouchableWithoutFeedback/TRTouchableWithoutFeedback';
import { TRActionToolBar } from '@/components/buttons/TRActionToolBar/TRActionToolBar';
import { usePageTitle } from '@/components/hooks/usePageTitle';
import { TRCommunityFiles } from '@/components/messages/TRCommunityFiles/TRCommunityFiles';
import { TRStatusBarSpacer } from '@/components/pages/TRStatusBarSpacer/TRStatusBarSpacer';
import { EMPTY_TEXT } from '@/components/richText/TRRichTextEditor/editorPage';
import { type RichTextEditorHandle, TRRichTextEditor } from '@/components/richText/TRRichTextEditor/TRRichTextEditor';
import { t } from '@/i18n/i18n';
import { toCapitals } from '@/i18n/letterCase';
import { postUpdatedMessage } from '@/modules/community/actions';
import { getMessageFlagKey } from '@/modules/community/flagKeys';
import { filesSelector, messageContentSelector } from '@/modules/community/messageSelectors';
import { editedTextSelector } from '@/modules/community/writing';
import { useLocalFlag } from '@/modules/flags/selectors';
import { focus } from '@/platform/focus';
import { useIsLandscape } from '@/platform/orientation/useScreenOrientation';
import { useUnsavedWork } from '@/screens/Step/useLeaving';
import type { RootState } from '@/store/current';
import { defaultColors } from '@/theme/colors';
import { DeviceInsets } from '@/theme/DeviceInsets';
import { Metrics } from '@/theme/Metrics';
import { Spacing } from '@/theme/Spacing';
import { NavigationService } from '@/utils/navigation/NavigationService';
import type { RouteParams } from '@/utils/navigation/routeParams';

/** Whatever comes later leaves the writer alone. */
function useHeld(messageId: number) {
  const text = useSelector((state: RootState) => messageContentSelector(state, messageId));
  const files = useSelector((state: RootState) => filesSelector(state, messageId));
  const written = useSelector((state: RootState) => editedTextSelector(state, messageId));
  return useState({ text, files, written })[0];
}

/** The route "EditMessage": changes the text of a message, and leaves out some of its files. */
export function EditMessageScreen({ route }: { route: { params: RouteParams['EditMessage'] } }) {
  const { messageId, talkId } = route.params;
  const dispatch = useDispatch();
  const editor = useRef<RichTextEditorHandle>(null);
  const held = useHeld(messageId);
  const [text, setText] = useState(held.written);
  const [files, setFiles] = useState(held.files);
  const isLoading = useLocalFlag(getMessageFlagKey('EDIT_LOADING', messageId));
  const sideSpace = useIsLandscape() ? DeviceInsets.getHorizontalSpace() : 0;
  usePageTitle(t('edit_message'));

  const isChanged = text !== held.text || files.length !== held.files.length;
  useUnsavedWork(isChanged);
  const isEmpty = text === '' && files.length === 0;
  const leaveEditor = () => editor.current?.blur();
  const save = () => {
    leaveEditor();
    dispatch(postUpdatedMessage(talkId, messageId, text, files, held.text));
  };

  return (
    <View style={styles.page}>
      <View style={[styles.header, { paddingHorizontal: sideSpace }]}>
        <TRStatusBarSpacer />
        <TRActionToolBar
          backText={toCapitals(t('back'))}
          onBackPress={NavigationService.goBack}
          buttonText={t('save')}
          onButtonPress={save}
          isDisabled={!isChanged || isEmpty}
          isLoading={isLoading}
        />
      </View>
      <TRTouchableWithoutFeedback accessible={false} focusable={false} onPress={leaveEditor}>
        <KeyboardAvoidingView
          behavior="padding"
          // The page closes once the change is saved: nothing may be written after it.
          {...(isLoading && focus.coveredProps)}
          style={[styles.body, { paddingHorizontal: Spacing.PADDING + sideSpace }, isLoading && styles.locked]}
        >
          <TRRichTextEditor
            ref={editor}
            defaultValue={held.written}
            onChangeText={(changed) => setText(changed === EMPTY_TEXT ? '' : changed)}
          />
          <TRCommunityFiles
            files={files}
            removeFile={(position) => setFiles(files.toSpliced(position, 1))}
            showSmallImagesOnly
          />
        </KeyboardAvoidingView>
      </TRTouchableWithoutFeedback>
    </View>
  );
}

const { white, background } = defaultColors.foundations;

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: background },
  header: { zIndex: 1, backgroundColor: white, ...Metrics.getElevation() },
  body: { flex: 1, gap: Metrics.GRIDx2, paddingVertical: Spacing.PADDING },
  locked: { pointerEvents: 'none' },
});
