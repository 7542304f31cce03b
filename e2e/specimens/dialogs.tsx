import { type ReactNode, useState } from 'react';
import { Alert, StyleSheet, TextInput, View } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRButton } from '@/components/buttons/TRButton/TRButton';
import { Dialog } from '@/components/overlays/Dialog/Dialog';
import { TRAlertMessage } from '@/components/overlays/TRAlertMessage/TRAlertMessage';
import { TRInfoModal } from '@/components/overlays/TRInfoModal/TRInfoModal';
import type { StoryGroup } from '@/playground/types';
import { ToastsService } from '@/services/toasts/ToastsService';

const SHORT = 'Do you want to tell the members of the board that a message has been pinned?';
const LONG = Array.from({ length: 40 }, (_, line) => `${line + 1}. A body that is longer than the box scrolls.`);
const LONG_TITLE = 'A title that needs more than one line on a phone leaves the cross in its place';

const showError = () => ToastsService.showError('Something went wrong', 20_000);

interface Window {
  isOpen: boolean;
  requestClose: () => void;
  noteGone: () => void;
}

/** A button that opens a window, and how often the window has asked to be closed and has gone. */
function Opener({ text, children }: { text: string; children: (window: Window) => ReactNode }) {
  const [isOpen, setOpen] = useState(false);
  const [requests, setRequests] = useState(0);
  const [goings, setGoings] = useState(0);
  const noteGone = () => setGoings((count) => count + 1);
  const requestClose = () => {
    setRequests((count) => count + 1);
    setOpen(false);
  };
  return (
    <View style={styles.opener}>
      <TRButton text={text} onPress={() => setOpen(true)} />
      <TRStyledText type="s">{`${text}: asked ${requests}, gone ${goings}`}</TRStyledText>
      {children({ isOpen, requestClose, noteGone })}
    </View>
  );
}

const renderNotice = ({ isOpen, requestClose }: Window) => (
  <TRInfoModal visible={isOpen} title="The step is not validated yet" onPressClose={requestClose}>
    <TRStyledText>{LONG.slice(0, 12).join('\n')}</TRStyledText>
  </TRInfoModal>
);

const DIALOGS: Record<string, (window: Window) => ReactNode> = {
  Form: ({ isOpen, requestClose, noteGone }) => (
    <Dialog show={isOpen} title="New password" onRequestClose={requestClose} onDismiss={noteGone}>
      <View style={styles.form}>
        <TextInput aria-label="Password" autoFocus style={styles.field} />
        <TRButton text="Show an error" onPress={showError} />
        <TRButton text="Ask first" onPress={() => Alert.alert('Leave?', 'Nothing has been saved yet.')} />
        <Opener text="Explain">{renderNotice}</Opener>
      </View>
    </Dialog>
  ),
  'Long text': ({ isOpen, requestClose }) => (
    <Dialog
      show={isOpen}
      title={LONG_TITLE}
      textAlignCenter
      onRequestClose={requestClose}
      HeaderComponent={<TRStyledText type="subtitle">The header stays in view.</TRStyledText>}
      FooterComponent={<TRButton text="Apply" onPress={requestClose} />}
      withScrollViewVerticalScrollIndicator
    >
      {LONG.map((line) => (
        <TRStyledText key={line}>{line}</TRStyledText>
      ))}
    </Dialog>
  ),
  'As high as its content': ({ isOpen, requestClose }) => (
    <Dialog show={isOpen} title="Send notification" removeFlex onRequestClose={requestClose}>
      <TRStyledText>{SHORT}</TRStyledText>
    </Dialog>
  ),
  'Without title': ({ isOpen, requestClose }) => (
    <Dialog show={isOpen} hasTitle={false} removeFlex onRequestClose={requestClose}>
      <TRStyledText>{SHORT}</TRStyledText>
    </Dialog>
  ),
  'Information modal': renderNotice,
  'Information modal without title': ({ isOpen, requestClose }) => (
    <TRInfoModal
      visible={isOpen}
      FooterComponent={<TRButton text="Understood" onPress={requestClose} style={styles.footer} />}
    >
      <TRStyledText>{SHORT}</TRStyledText>
    </TRInfoModal>
  ),
};

const ALERTS: Record<string, () => void> = {
  'Alert with a choice': () =>
    Alert.alert('Delete the message?', 'Nobody can bring it back.', [
      { text: 'Cancel', style: 'cancel' },
      { text: 'Delete', style: 'destructive', onPress: showError },
    ]),
  'Alert that can be dismissed': () =>
    Alert.alert(LONG_TITLE, LONG.join('\n'), [{ text: 'Later' }, { text: 'Never' }, { text: 'Now' }], {
      cancelable: true,
      onDismiss: showError,
    }),
};

const group: StoryGroup = {
  name: 'Dialogs',
  variants: [
    {
      name: 'windows',
      render: () =>
        Object.entries(DIALOGS).map(([text, render]) => (
          <Opener key={text} text={text}>
            {render}
          </Opener>
        )),
    },
    {
      name: 'alerts',
      render: () => Object.entries(ALERTS).map(([text, show]) => <TRButton key={text} text={text} onPress={show} />),
    },
    {
      name: 'message in a screen',
      render: () => <TRAlertMessage text="Share a training with your colleagues by its menu." />,
    },
  ],
};

export default group;

const styles = StyleSheet.create({
  opener: { gap: 4 },
  footer: { marginTop: 24, marginHorizontal: 24 },
  form: { gap: 12 },
  field: { height: 44, padding: 8, borderWidth: 1, borderColor: '#8898AA' },
});
