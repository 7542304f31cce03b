import { memo, useEffect, useMemo, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { TRStateBox } from '@/components/courses/TRStateBox/TRStateBox';
import { TRFlatList } from '@/components/lists/TRFlatList/TRFlatList';
import type { ListHandle } from '@/components/lists/TRFlatList/types';
import { t } from '@/i18n/i18n';
import { StepStatus } from '@/modules/steps/constants';
import { device } from '@/platform/device';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { doNothing } from '@/utils/doNothing';

/** The diameter of a circle. */
export const INDICATOR_SIZE = Metrics.GRIDx7;
/** Half of the line to the next circle. With one on each side all items have the same size. */
const HALF_LINE = Metrics.GRIDx5 / 2;

interface Slide {
  status?: string;
}

interface TRQuestionsStepIndicatorProps {
  slides?: Slide[];
  /** Negative when none is shown. */
  currentIndex?: number;
  setCurrentIndex?: (index: number) => void;
  /** Asks the owner to scroll its slides there. */
  onPressStepIndicator?: (index: number) => void;
}

const { labelsAndText, foundations } = defaultColors;

/** A numbered circle for each slide of a row that is longer than the screen. */
export const TRQuestionsStepIndicator = memo(function TRQuestionsStepIndicator({
  slides = [],
  currentIndex = 0,
  setCurrentIndex = doNothing,
  onPressStepIndicator = doNothing,
}: TRQuestionsStepIndicatorProps) {
  const list = useRef<ListHandle>(null);
  const items = useMemo(() => slides.map(({ status }, index) => ({ id: index, status })), [slides]);
  // None until the list has its first circles, and can go somewhere.
  const [width, setWidth] = useState(0);

  useEffect(() => {
    if (width > 0 && currentIndex >= 0) {
      void list.current?.scrollToIndex({ index: currentIndex, animated: true, viewPosition: 0.5 });
    }
  }, [currentIndex, width]);

  const press = (index: number) => {
    onPressStepIndicator(index);
    setCurrentIndex(index);
  };
  return (
    <TRFlatList
      horizontal
      bounces={false}
      data={items}
      extraData={currentIndex}
      itemSize={INDICATOR_SIZE + 2 * HALF_LINE}
      listRef={list}
      paddingHorizontal={Metrics.GRIDx4 - HALF_LINE}
      paddingVertical={Metrics.GRIDx1}
      onContentSizeChange={setWidth}
      scrollerStyle={styles.row}
      showsHorizontalScrollIndicator={false}
      renderItem={({ item }) => (
        <Circle
          index={item.id}
          status={item.status}
          isCurrent={item.id === currentIndex}
          isLast={item.id === items.length - 1}
          onPress={press}
        />
      )}
      testID="questions-step-indicator"
    />
  );
});

interface CircleProps {
  index: number;
  status?: string;
  isCurrent: boolean;
  isLast: boolean;
  onPress: (index: number) => void;
}

function Circle({ index, status, isCurrent, isLast, onPress }: CircleProps) {
  const number = index + 1;
  return (
    <View style={styles.item}>
      <View style={[styles.line, index === 0 && styles.noLine]} />
      <TRTouchableOpacity
        role="button"
        aria-current={isCurrent ? 'step' : undefined}
        aria-label={`${t(isCurrent ? 'current_question_number' : 'question_number')}: ${number}`}
        onPress={() => onPress(index)}
        style={[styles.circle, isCurrent && styles.current]}
        testID={`question-indicator-${number}`}
      >
        <TRStyledText type="m" color={isCurrent ? foundations.white : labelsAndText.default}>
          {number}
        </TRStyledText>
        {status === StepStatus.Reopened && (
          <View style={styles.badge}>
            <TRStateBox status={status} size={device.isTablet() ? 24 : 16} />
          </View>
        )}
      </TRTouchableOpacity>
      <View style={[styles.line, isLast && styles.noLine]} />
    </View>
  );
}

const styles = StyleSheet.create({
  // Otherwise the list finds out by itself, and leaves out the padding at first.
  row: { height: INDICATOR_SIZE + 2 * Metrics.GRIDx1 },
  item: { flexDirection: 'row', alignItems: 'center' },
  line: { width: HALF_LINE, height: 1, backgroundColor: labelsAndText.default },
  noLine: { backgroundColor: defaultColors.transparent },
  circle: {
    width: INDICATOR_SIZE,
    height: INDICATOR_SIZE,
    borderRadius: INDICATOR_SIZE / 2,
    borderWidth: 1,
    borderColor: labelsAndText.default,
    alignItems: 'center',
    justifyContent: 'center',
  },
  current: { backgroundColor: labelsAndText.default },
  badge: { position: 'absolute', bottom: -4, end: -4 },
});
