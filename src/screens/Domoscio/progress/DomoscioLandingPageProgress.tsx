import { useState } from 'react';
import { SectionList, StyleSheet, View } from 'react-native';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRLoader } from '@/components/basics/TRLoader/TRLoader';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { TRRefreshControl } from '@/components/lists/TRRefreshControl/TRRefreshControl';
import { LoadFailure } from '@/components/status/LoadFailure/LoadFailure';
import { t } from '@/i18n/i18n';
import { device } from '@/platform/device';
import { defaultColors } from '@/theme/colors';
import { Spacing } from '@/theme/Spacing';
import { getErrorMessage } from '@/utils/errors';
import type { ScreenProps } from '@/utils/navigation/lazyScreen';
import { useDomoscioDispatch } from '../context/DomoscioProvider';
import { addProgress } from '../context/reducer';
import { useRenewal } from '../usePendingMemos';
import { useReload } from '../useReload';
import { CardObjective } from './CardObjective';
import { fetchObjectiveSkills, formatProgress, type ObjectiveSection } from './objectives';

const { domoscio } = defaultColors;

/** How well the learner remembers. A tab of the landing page, and a page of its own. */
export function DomoscioLandingPageProgress(props: Partial<ScreenProps>) {
  const dispatch = useDomoscioDispatch();
  const [sections, setSections] = useState<ObjectiveSection[]>([]);
  const [expanded, setExpanded] = useState<ReadonlySet<string>>(new Set());
  const [hasAnswer, setAnswered] = useState(false);
  const [isLoading, setLoading] = useState(false);
  const [isRefreshing, setRefreshing] = useState(false);

  const load = async (isPulled = false) => {
    (isPulled ? setRefreshing : setLoading)(true);
    try {
      const answer = await fetchObjectiveSkills();
      setAnswered(true);
      if (answer) {
        const [active, inactive] = answer.objectives;
        // What the learner has closed since stays closed.
        if (sections.length === 0) setExpanded((former) => new Set([...former, active.title]));
        setSections([active, inactive]);
        dispatch(addProgress(active.data, inactive.data));
      }
    } catch (error) {
      console.warn('The progress could not be loaded:', getErrorMessage(error));
    }
    setLoading(false);
    setRefreshing(false);
  };
  const toggle = (title: string) =>
    setExpanded((former) => {
      const next = new Set(former);
      if (!next.delete(title)) next.add(title);
      return next;
    });
  useRenewal(() => void load());
  useReload(props, () => void load());

  // Cards that the learner has opened stay open while they are renewed.
  if (isLoading && !hasAnswer) return <TRLoader />;
  return (
    <SectionList
      sections={sections.map((section) => ({
        ...section,
        data: expanded.has(section.title) ? section.data : [],
        all: section.data,
      }))}
      keyExtractor={({ id }) => String(id)}
      stickySectionHeadersEnabled
      showsVerticalScrollIndicator={false}
      refreshControl={<TRRefreshControl refreshing={isRefreshing} onRefresh={() => void load(true)} />}
      style={styles.list}
      contentContainerStyle={styles.content}
      ItemSeparatorComponent={Separator}
      ListEmptyComponent={
        hasAnswer ? null : <LoadFailure iconName="fa-solid fa-brain-circuit" onRetry={() => void load()} />
      }
      renderSectionHeader={({ section: { title, all } }) => {
        if (all.length === 0) return null;
        const isExpanded = expanded.has(title);
        return (
          <TRTouchableOpacity
            role="button"
            aria-expanded={isExpanded}
            onPress={() => toggle(title)}
            style={styles.header}
            testID="domoscio-progress-section"
          >
            <TRStyledText isDomoscio type="mBold" style={styles.title}>
              {t(title, { count: all.length })}
            </TRStyledText>
            <TRIcon
              name={isExpanded ? 'fa-solid fa-chevron-up' : 'fa-solid fa-chevron-down'}
              size={14}
              color={domoscio.text.darkBlue}
            />
          </TRTouchableOpacity>
        );
      }}
      renderItem={({ item }) => (
        <CardObjective
          name={item.name}
          createdDate={item.createdDate}
          isActive={item.active}
          skills={item.knowledge_nodes}
          currentProgress={Math.floor(formatProgress(item.average_memory_level))}
        />
      )}
      SectionSeparatorComponent={({ trailingItem, trailingSection }) =>
        !trailingItem && trailingSection ? <View style={styles.gap} /> : null
      }
      testID="domoscio-progress"
    />
  );
}

const Separator = () => <View style={styles.separator} />;

const INSET = device.isTablet() ? Spacing.BIGGER_PADDING : Spacing.NORMAL_PADDING;

const styles = StyleSheet.create({
  list: { flex: 1, backgroundColor: domoscio.surface.white },
  content: { flexGrow: 1, paddingHorizontal: INSET, paddingBottom: INSET },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Spacing.SMALLER_PADDING,
    paddingVertical: Spacing.NORMAL_PADDING,
    backgroundColor: domoscio.surface.white,
  },
  title: { flex: 1 },
  separator: { height: 8 },
  gap: { height: 16 },
});
