import { type ReactNode, type Ref, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { TRQuestionsStepIndicator } from '@/components/courses/TRQuestionsStepIndicator/TRQuestionsStepIndicator';
import { useQuestionCards } from '@/components/hooks/useMediaWidth';
import { type SwiperHandle, TRSwiperFlatList } from '@/components/lists/TRSwiperFlatList/TRSwiperFlatList';
import { OnceTip } from '@/components/overlays/OnceTip/OnceTip';
import { t } from '@/i18n/i18n';
import { PRODUCT_TOUR_TARGETS } from '@/modules/actionHistory/constants';
import { useIsConnected } from '@/modules/connection/selectors';
import { createTourDueSelector } from '@/modules/profile/tourSelectors';
import { EVENTS, EventBus } from '@/services/EventBus';
import { DeviceInsets } from '@/theme/DeviceInsets';
import { QuestionTipDialog } from '../QuestionTipDialog/QuestionTipDialog';

export interface CarouselHandle {
  /** Goes there at once, also with keyboard and screen reader. */
  show: (index: number) => void;
}

export interface CarouselSlide {
  key: string;
  /** Marks the slide's circle. */
  status?: string;
}

interface QuestionsCarouselProps<Slide> {
  slides: Slide[];
  /** Draws what stands on a `QuestionCard`. It should always be the same function. */
  renderSlide: (row: { item: Slide; index: number }) => ReactNode;
  initialIndex?: number;
  ref?: Ref<CarouselHandle>;
  testID?: string;
}

const keyOf = ({ key }: CarouselSlide): string => key;

const { QUIZ_NAVIGATION } = PRODUCT_TOUR_TARGETS;
const isTipDueSelector = createTourDueSelector(QUIZ_NAVIGATION);

const tellDragBegan = () => EventBus.emit(EVENTS.START_SWITCH_TO_ANOTHER_QUESTION);
/** On Android the touch ends for everybody else as soon as the list moves. */
const tellDragEnded = () => EventBus.emit(EVENTS.END_SWITCH_TO_ANOTHER_QUESTION);

/** A card for each question, and a row of circles that lead to them. */
export function QuestionsCarousel<Slide extends CarouselSlide>({
  slides,
  renderSlide,
  initialIndex = 0,
  ref,
  testID,
}: QuestionsCarouselProps<Slide>) {
  const pager = useRef<SwiperHandle>(null);
  const [currentIndex, setCurrentIndex] = useState(initialIndex);
  const isTipDue = useSelector(isTipDueSelector);
  const isConnected = useIsConnected();
  const cards = useQuestionCards();
  const spaceBelow = DeviceInsets.getBottomSpace(cards.paddingVertical) - cards.paddingVertical;

  const show = (index: number, takesFocus = false) => {
    pager.current?.scrollToIndex({ index, takesFocus });
    setCurrentIndex(index);
  };
  // What has led there is out of view then, unlike the circles.
  useImperativeHandle(ref, () => ({ show: (index) => show(index, true) }));

  return (
    <View style={[styles.page, { paddingBottom: spaceBelow }]}>
      <View style={styles.circles}>
        <TRQuestionsStepIndicator slides={slides} currentIndex={currentIndex} onPressStepIndicator={show} />
      </View>
      <TRSwiperFlatList
        {...cards}
        slides={slides}
        keyExtractor={keyOf}
        renderItem={renderSlide}
        initialScrollIndex={initialIndex}
        setCurrentIndex={setCurrentIndex}
        onScrollBeginDrag={tellDragBegan}
        onScrollEndDrag={tellDragEnded}
        onTouchEnd={tellDragEnded}
        flatListRef={pager}
        testID={testID}
      />
      <QuestionTipDialog />
      {isTipDue && isConnected && (
        <OnceTip
          target={QUIZ_NAVIGATION}
          title={t('tour.navigation.title')}
          description={t('tour.navigation.description')}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: '#fff' },
  circles: { paddingTop: 16 },
});
