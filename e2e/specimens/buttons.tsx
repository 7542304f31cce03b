import { type ReactNode, useState } from 'react';
import { ScrollView, StyleSheet, TextInput, View } from 'react-native';
import { CircularProgress } from '@/components/basics/CircularProgress/CircularProgress';
import { TRLoader } from '@/components/basics/TRLoader/TRLoader';
import { TRPTouchableHighlight } from '@/components/basics/TRPTouchableHighlight/TRPTouchableHighlight';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { TRTouchableWithoutFeedback } from '@/components/basics/TRTouchableWithoutFeedback/TRTouchableWithoutFeedback';
import { TRActionToolBar } from '@/components/buttons/TRActionToolBar/TRActionToolBar';
import { TRButton } from '@/components/buttons/TRButton/TRButton';
import { TRButtonOutline } from '@/components/buttons/TRButtonOutline/TRButtonOutline';
import { TRFab } from '@/components/buttons/TRFab/TRFab';
import { TRFullscreenExpand } from '@/components/buttons/TRFullscreenExpand/TRFullscreenExpand';
import { TRStateBox } from '@/components/courses/TRStateBox/TRStateBox';
import { TRCheckboxWithIconLabel } from '@/components/fields/TRCheckboxWithIconLabel/TRCheckboxWithIconLabel';
import { TRCheckboxWithLabel } from '@/components/fields/TRCheckboxWithLabel/TRCheckboxWithLabel';
import { TRRadioButtonWithLabel } from '@/components/fields/TRRadioButtonWithLabel/TRRadioButtonWithLabel';
import { TRBadge } from '@/components/status/TRBadge/TRBadge';
import { TROverlayLoader } from '@/components/status/TROverlayLoader/TROverlayLoader';
import { isRTLMode } from '@/i18n/direction';
import { useKeyboard } from '@/platform/keyboard';
import type { StoryGroup } from '@/playground/types';
import { defaultColors } from '@/theme/colors';

const { contextual, foundations, marketing } = defaultColors;

/** Pressable areas without room between them, one inside another, and one by itself. */
function Touchables() {
  const [pressed, setPressed] = useState<string[]>([]);
  const note = (name: string) => () => setPressed((former) => [...former, name]);
  return (
    <>
      <ScrollView testID="list">
        {['first', 'second'].map((name) => (
          <View key={name}>
            <TRTouchableOpacity role="button" aria-label={name} onPress={note(name)} style={styles.area} testID={name}>
              <TRStyledText>{name}</TRStyledText>
            </TRTouchableOpacity>
          </View>
        ))}
      </ScrollView>
      <TRTouchableOpacity role="link" aria-label="card" onPress={note('card')} style={styles.area} testID="card">
        <TRTouchableOpacity role="button" aria-label="star" onPress={note('star')} style={styles.dot} testID="star" />
      </TRTouchableOpacity>
      <TRTouchableOpacity role="button" aria-label="dot" onPress={note('dot')} style={styles.dot} testID="dot" />
      <TRPTouchableHighlight role="button" aria-label="highlight" onPress={note('highlight')} testID="highlight">
        <View style={styles.area}>
          <TRStyledText>highlight</TRStyledText>
        </View>
      </TRPTouchableHighlight>
      <TRTouchableWithoutFeedback role="button" aria-label="plain" onPress={note('plain')} testID="plain">
        <View style={styles.area}>
          <TRStyledText>without feedback</TRStyledText>
        </View>
      </TRTouchableWithoutFeedback>
      <TRStyledText testID="pressed">{pressed.join(' ')}</TRStyledText>
    </>
  );
}

function Progress() {
  const [percentage, setPercentage] = useState(20);
  return (
    <View style={styles.row}>
      <View testID="ring">
        <CircularProgress percentage={percentage} size={80} />
      </View>
      <CircularProgress percentage={percentage} size={50} progressColor={marketing.green} />
      <CircularProgress percentage={0} />
      <CircularProgress percentage={100} showText={false} />
      <TRButton text="To 80" onPress={() => setPercentage(80)} />
    </View>
  );
}

const Upload = () => {
  const [progress, setProgress] = useState(40);
  return <TRButton text="Send" progress={progress} onPress={() => setProgress(0)} testID="send" />;
};

function Choices() {
  const [isChosen, setChosen] = useState(true);
  const [environment, setEnvironment] = useState('Production');
  const shared = { selected: isChosen, onPress: () => setChosen(!isChosen) };
  return (
    <>
      <TRCheckboxWithLabel {...shared} size={20} label="I have read the terms of use" />
      <TRCheckboxWithIconLabel {...shared} label="I would like to try new features before everybody else can" />
      <TRCheckboxWithIconLabel {...shared} disableCheckPadding testID="without-label" />
      {['Production', 'Test'].map((label) => (
        <TRRadioButtonWithLabel
          key={label}
          size={20}
          label={label}
          selected={label === environment}
          onPress={setEnvironment}
        />
      ))}
    </>
  );
}

function TypingPlace() {
  const { isKeyboardOpened, keyboardSpace, closeKeyboard } = useKeyboard();
  return (
    <>
      <TextInput aria-label="field" style={styles.area} />
      <TRStyledText testID="keyboard">{`${isKeyboardOpened ? 'open' : 'closed'}, ${keyboardSpace}`}</TRStyledText>
      <TRButton text="Close the keyboard" onPress={closeKeyboard} />
    </>
  );
}

const Box = ({ children }: { children: ReactNode }) => <View style={styles.box}>{children}</View>;

const STATES = ['success', 'failed', 'reopened', 'pending', 'locked', 'notaccessible', 'notstarted'];
const BADGES = ['secondary', 'info', 'danger', 'success', 'warning'] as const;

const group: StoryGroup = {
  name: 'Buttons and marks',
  variants: [
    { name: 'touchables', render: () => <Touchables /> },
    {
      name: 'buttons',
      render: () => (
        <>
          <TRButton text="Start" iconName="fa-solid fa-play" />
          <TRButton text="Next" iconName="fa-solid fa-chevron-right" iconPosition="right" isIconFlipped={isRTLMode()} />
          <TRButton text="Not now" type="wire" />
          <TRButton text="Delete" type="wire" color={contextual.toastError} />
          <TRButton text="Remove" color={contextual.toastError} />
          <TRButton text="Disabled" disabled />
          <TRButton text="Loading" isLoading />
          <TRButton text="A text that has no room on a single line of the narrowest phones" />
        </>
      ),
    },
    { name: 'a button that sends', render: () => <Upload /> },
    { name: 'progress', render: () => <Progress /> },
    {
      name: 'other buttons',
      render: () => (
        <>
          <TRButtonOutline title="Show all" iconName="fa-solid fa-expand" iconPosition="right" iconSize={16} />
          <TRActionToolBar backText="Back to the training" buttonText="Next" />
          <TRActionToolBar buttonText="Next" />
          <TRFullscreenExpand />
          <Box>
            <TRFab onPress={() => undefined} accessibilityLabel="help" testID="fab" top={0} right={0} />
            <TRFab onPress={() => undefined} accessibilityLabel="add" iconName="fa-solid fa-plus" size={40} />
          </Box>
        </>
      ),
    },
    { name: 'choices', render: () => <Choices /> },
    {
      name: 'marks',
      render: () => (
        <View style={styles.row}>
          {STATES.map((status) => (
            <TRStateBox key={status} status={status} size={30} />
          ))}
          {BADGES.map((type) => (
            <TRBadge key={type} type={type} text={type} />
          ))}
        </View>
      ),
    },
    { name: 'keyboard', render: () => <TypingPlace /> },
    {
      name: 'loaders',
      render: () => (
        <>
          <Box>
            <TRLoader size="large" />
          </Box>
          <Box>
            <TROverlayLoader show />
          </Box>
          <Box>
            <TRStyledText>Beneath</TRStyledText>
            <TROverlayLoader show noOverlay />
          </Box>
        </>
      ),
    },
  ],
};

export default group;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 16 },
  area: { alignItems: 'flex-start', padding: 12, backgroundColor: foundations.background },
  dot: { width: 20, height: 20, borderRadius: 10, backgroundColor: marketing.blue, alignSelf: 'center' },
  box: { height: 100, borderWidth: 1, borderColor: foundations.outlineCards },
});
