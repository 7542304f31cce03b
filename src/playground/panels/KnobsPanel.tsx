import { StyleSheet, Switch, TextInput, View } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { defaultColors } from '@/theme/colors';
import { useValue } from '@/utils/value';
import { Choice } from '../Choice';
import { choices, choose, type Knob, knobs } from '../knobs';

function KnobInput({ knob }: { knob: Knob }) {
  const { label, kind } = knob;
  const chosen = useValue(choices)[label] ?? knob.initial;

  if (kind === 'boolean') {
    return <Switch aria-label={label} value={Boolean(chosen)} onValueChange={(isOn) => choose(label, isOn)} />;
  }
  if (kind === 'select') {
    return (
      <View role="radiogroup" aria-label={label} style={styles.options}>
        {knob.options.map((option) => (
          <Choice key={option} label={option} isChosen={option === chosen} onPress={() => choose(label, option)} />
        ))}
      </View>
    );
  }
  return (
    <TextInput
      aria-label={label}
      autoCapitalize="none"
      autoCorrect={false}
      inputMode={kind === 'number' ? 'decimal' : 'text'}
      onChangeText={(text) => choose(label, text)}
      style={[styles.input, kind === 'color' && { borderEndColor: String(chosen), borderEndWidth: 44 }]}
      value={String(chosen)}
    />
  );
}

export const KnobsPanel = () =>
  useValue(knobs).map((knob) => (
    <View key={knob.label} style={styles.knob}>
      <TRStyledText type="s" style={styles.label}>
        {knob.label}
      </TRStyledText>
      <KnobInput knob={knob} />
    </View>
  ));

const styles = StyleSheet.create({
  knob: { flexDirection: 'row', alignItems: 'center', minHeight: 44 },
  label: { width: 120 },
  options: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  input: {
    flex: 1,
    minWidth: 0,
    height: 44,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderColor: defaultColors.grey.light,
    borderRadius: 8,
    color: defaultColors.labelsAndText.default,
    fontSize: 16,
  },
});
