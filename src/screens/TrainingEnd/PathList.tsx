/*
 * Draws a path's own row and, below it, a scroll area with its courses, then brings the current
 * course into view. The layout event of the current course puts its position into state, and an
 * effect on that state does the scrolling, so the jump waits until the course has been measured.
 */
import { useEffect, useRef, useState } from 'react';
import { type ScrollView, StyleSheet, View } from 'react-native';
import { TRScrollView } from '@/components/lists/TRScrollView/TRScrollView';
import { toCapitals } from '@/i18n/letterCase';
import type { EndItem, EndListItem } from '@/modules/trainings/types';
import { device } from '@/platform/device';
import { TRTrainingFinishItem } from './TRTrainingFinishItem';
import { TRTrainingFinishPathItem } from './TRTrainingFinishPathItem';

interface PathListProps {
  title: string;
  path: Pick<EndItem, 'image' | 'title'>;
  items: EndListItem[];
}

/** The courses of a path, with the one that was just finished in view. They scroll below the path's own row. */
export function PathList({ title, path, items }: PathListProps) {
  const list = useRef<ScrollView>(null);
  // Zero means not measured yet, or that the current course is the first one. Neither needs
  // scrolling.
  const [offset, setOffset] = useState(0);
  // A layout event with the same position leaves the state as it is, so the list does not jump
  // back after the learner has scrolled.
  useEffect(() => {
    if (offset > 0) list.current?.scrollTo({ y: offset, animated: true });
  }, [offset]);

  // With three courses and the second one current, the first is rounded above and open below, and
  // the third is open above and rounded below. The current card draws its full outline between
  // them, so no line is doubled.
  return (
    <View style={styles.list}>
      <TRTrainingFinishPathItem
        image={path.image}
        title={path.title}
        category={toCapitals(title)}
        isLearningPath
        removeBottomBorder={false}
      />
      {/* Android moves the page instead, unless it is told. */}
      <TRScrollView ref={list} nestedScrollEnabled testID="training-end-path">
        {items.map((item, index) =>
          item.isCurrent ? (
            <TRTrainingFinishItem
              key={item.trainingId}
              image={item.image}
              title={item.title}
              infos={item.infos}
              isCompleted={item.isCompleted}
              showBorder
              onLayout={({ nativeEvent }) => setOffset(nativeEvent.layout.y)}
            />
          ) : (
            <TRTrainingFinishPathItem
              key={item.trainingId}
              image={item.image}
              title={item.title}
              isBlocked={item.isBlocked}
              isCompleted={item.isCompleted}
              topRadius={index === 0}
              bottomRadius={index === items.length - 1}
              removeBottomBorder={index < items.length - 1}
              removeTopBorder={items[index - 1]?.isCurrent}
            />
          ),
        )}
      </TRScrollView>
    </View>
  );
}

/**
 * The height bounds the path's row and the courses together. Without it the inner list would grow
 * to its full length inside the scrolling page and have nothing to scroll.
 */
const styles = StyleSheet.create({ list: { height: device.isTablet() ? 500 : 350 } });
