import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { useNetworkReturn } from '@/components/hooks/useNetworkReturn';
import { FirstLoadFailure } from '@/components/status/LoadFailure/FirstLoadFailure';
import { t } from '@/i18n/i18n';
import { useLocalFlag } from '@/modules/flags/selectors';
import { fetchMyLevelsAction } from '@/modules/objectives/actions';
import { LEVELS_ERROR, LEVELS_LOADING } from '@/modules/objectives/constants';
import { levelsSelector } from '@/modules/objectives/listSelectors';
import { defaultColors } from '@/theme/colors';
import { Shrinking } from '../shrinking';
import type { Shrunk } from '../shrinking/types';
import { LevelCarousel } from './LevelCarousel';
import { LevelsLoader } from './LevelsLoader';
import { ProgressRows } from './ProgressRows';
import { HEIGHTS, RISES, SMALL } from './sizes';

/** What the learner's points are good for. It gets smaller as the lists below it are read. */
export function Levels({ shrunk }: { shrunk: Shrunk }) {
  const dispatch = useDispatch();
  const isLoading = useLocalFlag(LEVELS_LOADING);
  const isError = useLocalFlag(LEVELS_ERROR);
  const { data, currentUserLevel } = useSelector(levelsSelector);
  const load = () => dispatch(fetchMyLevelsAction());

  // The carousel begins with the learner's own level, also when that has changed.
  if (data.length > 0) return <LevelsInView key={currentUserLevel} shrunk={shrunk} onReturn={load} />;
  if (isLoading) return <LevelsLoader />;
  if (!isError) return null;
  return (
    <View style={styles.failure}>
      <FirstLoadFailure onRetry={load} testID="objectives-levels-failure" />
    </View>
  );
}

function LevelsInView({ shrunk, onReturn }: { shrunk: Shrunk; onReturn: () => void }) {
  useNetworkReturn(onReturn);
  const levels = useSelector(levelsSelector);
  const { data, currentUserLevel, currentLevelXp } = levels;
  const ownIndex = data.findIndex(({ levelId }) => levelId === currentUserLevel);
  const [chosen, setChosen] = useState(ownIndex);
  // Without a level of their own the learner begins with the first one.
  const index = Math.max(chosen, 0);

  return (
    <View style={styles.block} testID="objectives-levels-block">
      <LevelCarousel levels={levels} ownIndex={ownIndex} index={index} onChange={setChosen} shrunk={shrunk} />
      <Shrinking by={shrunk} rise={RISES.title} scale={SMALL.title} style={styles.title}>
        <TRStyledText
          type="xlBold"
          align="center"
          numberOfLines={1}
          style={styles.text}
          testID="objectives-levels-title"
        >
          {data[chosen]?.level}
        </TRStyledText>
      </Shrinking>
      <Shrinking by={shrunk} rise={RISES.points} isFading style={styles.points}>
        <TRStyledText
          type="bold"
          color="primary"
          align="center"
          numberOfLines={1}
          style={styles.text}
          testID="objectives-levels-points"
        >
          {`${currentLevelXp ?? 0} ${t('points', { count: currentLevelXp ?? 0 })}`}
        </TRStyledText>
      </Shrinking>
      <ProgressRows levels={levels} index={index} shrunk={shrunk} />
    </View>
  );
}

const styles = StyleSheet.create({
  failure: { paddingVertical: HEIGHTS.padding, backgroundColor: defaultColors.foundations.white },
  block: { paddingVertical: HEIGHTS.padding, backgroundColor: defaultColors.foundations.white },
  title: { height: HEIGHTS.title, marginTop: HEIGHTS.titleMargin },
  points: { height: HEIGHTS.points, marginBottom: HEIGHTS.gap },
  // Lines of some languages are higher than the room that is counted for them.
  text: { flexShrink: 0 },
});
