import { createElement, useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { storage } from '@/platform/storage';
import { defaultColors } from '@/theme/colors';
import { calls } from './actions';
import { Choice } from './Choice';
import { resetKnobs } from './knobs';
import { storyGroups } from './loadStories';
import { panels } from './panels/panels';
import type { StoryGroup, Variant } from './types';

interface Story {
  id: string;
  group: StoryGroup;
  variant: Variant;
}

interface StoryListProps {
  current: Story;
  onChoose: (story: Story) => void;
}

/** The device's storage remembers under this key which story was open. */
const LAST_STORY = 'playground/story';

const toStories = (group: StoryGroup): Story[] =>
  group.variants.map((variant) => ({ id: `${group.name}/${variant.name}`, group, variant }));

const StoryList = ({ current, onChoose }: StoryListProps) =>
  storyGroups.map((group) => (
    <View key={group.name} role="radiogroup" aria-label={group.name} style={styles.group}>
      <TRStyledText type="sBold" role="heading">
        {group.name}
      </TRStyledText>
      <View style={styles.row}>
        {toStories(group).map((story) => (
          <Choice
            key={story.id}
            label={story.variant.name}
            isChosen={story.id === current.id}
            onPress={() => onChoose(story)}
          />
        ))}
      </View>
    </View>
  ));

/** All stories, the chosen one, and panels to play with it. */
export function StoryBrowser() {
  const [story, setStory] = useState<Story>();
  const [panelName, setPanelName] = useState('');
  const { top, bottom, left, right } = useSafeAreaInsets();

  useEffect(() => {
    storage.read(LAST_STORY).then((last) => {
      const all = storyGroups.flatMap(toStories);
      setStory(all.find(({ id }) => id === last) ?? all[0]);
    });
  }, []);

  if (!story) return null;

  const choose = (chosen: Story) => {
    resetKnobs();
    calls.set([]);
    setStory(chosen);
    storage.write({ [LAST_STORY]: chosen.id });
  };
  const { id, group, variant } = story;
  // A component of its own: it is drawn again when one of its knobs changes.
  const drawing = createElement(variant.render, { key: id });
  const Panel = panels.find(({ name }) => name === panelName)?.Panel;

  return (
    <View style={[styles.browser, { paddingTop: top, paddingBottom: bottom, paddingLeft: left, paddingRight: right }]}>
      <View role="main" style={styles.stage}>
        {group.decorate?.(drawing) ?? drawing}
      </View>
      <View style={styles.panels}>
        <View role="tablist" style={[styles.row, styles.tabs]}>
          <Choice role="tab" label="Stories" isChosen={!Panel} onPress={() => setPanelName('')} />
          {panels.map(({ name }) => (
            <Choice
              key={name}
              role="tab"
              label={name}
              isChosen={name === panelName}
              onPress={() => setPanelName(name)}
            />
          ))}
        </View>
        <ScrollView role="tabpanel" contentContainerStyle={styles.panel} keyboardShouldPersistTaps="handled">
          {Panel ? <Panel variant={variant} /> : <StoryList current={story} onChoose={choose} />}
        </ScrollView>
      </View>
    </View>
  );
}

const { outlineCards, white } = defaultColors.foundations;

const styles = StyleSheet.create({
  browser: { flex: 1 },
  // As wide as the window, which some components measure.
  stage: { flex: 1 },
  panels: { height: '45%', backgroundColor: white },
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  tabs: { padding: 12, borderTopWidth: 1, borderBottomWidth: 1, borderColor: outlineCards },
  panel: { gap: 16, padding: 16 },
  group: { gap: 8 },
});
