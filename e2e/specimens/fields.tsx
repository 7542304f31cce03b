/*
 * Shows the form fields in use, with each variant holding the state its fields need. Controlled
 * fields take their value from useState and hand changes back through a callback; where the
 * reports themselves matter, useHeard collects them and prints them as JSON. Fields in a fixed
 * state, such as disabled, read-only or with an error, stand beside the live ones.
 */
import { type ComponentProps, useRef, useState } from 'react';
import { StyleSheet, type TextInput, View } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRFormInput } from '@/components/fields/TRFormInput/TRFormInput';
import { TRFormTextarea } from '@/components/fields/TRFormTextarea/TRFormTextarea';
import { TRIconInput, type TRIconInputHandle } from '@/components/fields/TRIconInput/TRIconInput';
import { TRPicker } from '@/components/fields/TRPicker/TRPicker';
import { TRPickerTrigger } from '@/components/fields/TRPickerTrigger/TRPickerTrigger';
import { TRSlider } from '@/components/fields/TRSlider/TRSlider';
import { TRStarRating } from '@/components/fields/TRStarRating/TRStarRating';
import { TRTextInput } from '@/components/fields/TRTextInput/TRTextInput';
import { TRToggleSwitch } from '@/components/fields/TRToggleSwitch/TRToggleSwitch';
import type { StoryGroup } from '@/playground/types';

/** What the owner of a field has heard. */
function useHeard(testID: string) {
  // Keeps the reports in order, repeats included. JSON keeps the kinds apart: hearing true and
  // then "true" prints [true,"true"].
  const [heard, setHeard] = useState<unknown[]>([]);
  // The updater form keeps both values when two reports arrive before the next render; spreading
  // heard itself would lose the first.
  const hear = (text: unknown) => setHeard((former) => [...former, text]);
  // The const assertion makes this a tuple, so callers can destructure the function and the
  // element with their own types instead of a union of both.
  return [
    hear,
    <TRStyledText key={testID} testID={testID}>
      {JSON.stringify(heard)}
    </TRStyledText>,
  ] as const;
}

function SignIn() {
  // Null until the inputs mount, hence the ?. at each focus call. Submitting the company focuses
  // the user field, and submitting that one focuses the password. The company needs no ref because
  // no field leads back to it.
  const user = useRef<TRIconInputHandle>(null);
  const password = useRef<TRIconInputHandle>(null);
  // The keys are also the argument type of set, so a misspelt field name does not compile.
  const [values, setValues] = useState({ company: '', user: '', password: '' });
  // Receives the whole values object when the password is submitted, so the printed list gains one
  // entry with all three fields.
  const [submit, submitted] = useHeard('submitted');
  // Builds one change handler per field. With { company: 'acme', user: '', password: '' }, typing
  // x into the user field copies the former object and replaces only user, leaving 'acme' in
  // place.
  const set = (name: keyof typeof values) => (text: string) => setValues((former) => ({ ...former, [name]: text }));

  return (
    <View style={styles.column}>
      <TRIconInput
        autoCapitalize="none"
        forceLTR
        iconName="fa-solid fa-globe"
        keyboardType="url"
        onChangeText={set('company')}
        onSubmitEditing={() => user.current?.focus()}
        placeholder="Company"
        prefix="https://"
        returnKeyType="next"
        testID="company"
        value={values.company}
      />
      <TRIconInput
        ref={user}
        autoCapitalize="none"
        autoComplete="username"
        autoCorrect={false}
        iconName="fa-solid fa-user"
        keyboardType="email-address"
        onChangeText={set('user')}
        onSubmitEditing={() => password.current?.focus()}
        placeholder="Login"
        returnKeyType="next"
        testID="user"
        value={values.user}
      />
      <TRIconInput
        ref={password}
        autoComplete="current-password"
        iconName="fa-solid fa-lock-keyhole"
        onChangeText={set('password')}
        onSubmitEditing={() => submit(values)}
        placeholder="Password"
        returnKeyType="go"
        secureTextEntry
        testID="password"
        value={values.password}
      />
      {submitted}
    </View>
  );
}

/**
 * No value is passed, so the input keeps its own text, and the list shows each change it reports.
 */
function Search() {
  const [hear, heard] = useHeard('heard');
  return (
    <View style={styles.column}>
      <TRIconInput
        allowInputClear
        iconName="fa-solid fa-magnifying-glass"
        onChangeText={hear}
        placeholder="Search"
        testID="search"
      />
      {heard}
    </View>
  );
}

function Forms() {
  // Typed as the native TextInput, whereas TRIconInput has a handle type of its own; the two ref
  // types are not interchangeable, though focus() is all that is used here.
  const lastName = useRef<TextInput>(null);
  return (
    <View style={styles.column}>
      <View>
        <TRFormInput
          label="First name"
          onSubmitEditing={() => lastName.current?.focus()}
          returnKeyType="next"
          selectTextOnFocus
          testID="first-name"
        />
      </View>
      <View>
        <TRFormInput ref={lastName} label="Last name" hasError defaultValue="Miller" testID="last-name" />
      </View>
      <View>
        <TRFormInput label="Company" editable={false} value="Acme" />
      </View>
      <View>
        <TRIconInput iconName="fa-solid fa-lock-keyhole" label="New password" hasError secureTextEntry testID="new" />
      </View>
      <View>
        <TRFormTextarea label="Biography" placeholder="Something about yourself" maxLength={256} testID="biography" />
      </View>
      <View>
        <TRFormTextarea label="Answer" editable={false} value="A text that can only be read" />
      </View>
      <TRTextInput aria-label="Message" placeholder="Write your message..." placeholderTextColor="#8898aa" multiline />
    </View>
  );
}

/**
 * Two pickers share this list. The initial 'fr' and the fixed 'en' in Pickers must stay among its
 * values.
 */
const LANGUAGES = [
  { label: 'English', value: 'en' },
  { label: 'Français', value: 'fr' },
  { label: 'العربية', value: 'ar' },
];
/**
 * The values are booleans, so a chosen "No" is held as false and must not be mistaken for a
 * missing answer.
 */
const ANSWERS = [
  { label: 'Yes', value: true },
  { label: 'No', value: false },
];

function Pickers() {
  const [language, setLanguage] = useState('fr');
  // The empty text means that nothing is chosen yet. hasError compares with it strictly, so false
  // clears the error just as true does; a test such as !answer would keep the error after "No".
  const [answer, setAnswer] = useState<boolean | ''>('');
  // One list serves all the pickers and the trigger, so a report from the disabled picker would
  // show up here too.
  const [hear, heard] = useHeard('picked');
  return (
    <View style={styles.column}>
      <TRPicker
        label="Language"
        items={LANGUAGES}
        selectedValue={language}
        onValueChange={(value) => {
          // The picker is controlled: without this call the old language would stay selected. The
          // next call only records the choice, so picking English and then "Yes" prints
          // ["en",true].
          setLanguage(value);
          hear(value);
        }}
      />
      <TRPicker
        label="Do you agree?"
        hasError={answer === ''}
        items={ANSWERS}
        selectedValue={answer}
        onValueChange={(value) => {
          setAnswer(value);
          hear(value);
        }}
      />
      <TRPicker label="While offline" disabled items={LANGUAGES} selectedValue="en" onValueChange={hear} />
      <TRPickerTrigger label="Keywords" iconName="fa-solid fa-caret-up" number={3} onPress={() => hear('trigger')} />
      {heard}
    </View>
  );
}

/**
 * Gives a controlled switch a state of its own, starting off. Callers cannot pass isOn, and
 * because isOn and onToggle follow the spread, the held state takes precedence over the props.
 */
function Switch(props: Omit<ComponentProps<typeof TRToggleSwitch>, 'isOn'>) {
  const [isOn, setOn] = useState(false);
  return <TRToggleSwitch {...props} isOn={isOn} onToggle={setOn} />;
}

/**
 * The first three switches can be flipped independently. The last two use TRToggleSwitch directly
 * with a constant isOn and no handler, so nothing here can turn them off.
 */
const Switches = () => (
  <View style={styles.column}>
    <Switch label="Notifications" />
    <Switch label="All cookies" labelPosition="right" size="small" trackColor={{ true: '#00c851', false: '#dc3545' }} />
    <Switch label="Large" size="large" />
    <TRToggleSwitch label="Always on" isOn />
    <TRToggleSwitch label="Not now" disabled isOn />
  </View>
);

function Stars() {
  // Starts at 7 of 10 and follows onChange. The second rating has no handler and shows a fixed
  // fraction.
  const [rating, setRating] = useState(7);
  return (
    <View style={styles.column}>
      <TRStarRating maxStars={10} rating={rating} onChange={setRating} testID="stars" />
      <TRStarRating rating={3.5} testID="average" />
    </View>
  );
}

/**
 * Rounds after multiplying, which hides the noise of decimal steps: 0.1 * 3 is slightly above 0.3,
 * yet the text is "30 %".
 */
const toPercent = (share: number) => `${Math.round(100 * share)} %`;

function Sliders() {
  // Set when a slide completes, so the value passed down stays the former one during the drag.
  const [volume, setVolume] = useState(0.5);
  // Shared by both sliders so that they differ only in label, value and whether they react.
  const common = { max: 1, step: 0.1, describe: toPercent } as const;
  return (
    <View style={styles.column}>
      <TRSlider {...common} label="Volume" value={volume} onSlidingComplete={setVolume} testID="volume" />
      <TRSlider {...common} label="Fixed" value={0.3} isDisabled testID="fixed" />
    </View>
  );
}

const group: StoryGroup = {
  name: 'Fields',
  variants: [
    { name: 'signing in', render: SignIn },
    { name: 'search', render: Search },
    { name: 'forms', render: Forms },
    { name: 'pickers', render: Pickers },
    { name: 'switches', render: Switches },
    { name: 'stars', render: Stars },
    { name: 'sliders', render: Sliders },
  ],
};

export default group;

const styles = StyleSheet.create({ column: { gap: 12, alignItems: 'stretch' } });
