import type { NativeScrollEvent, ScrollView } from 'react-native';

type Place = Pick<NativeScrollEvent, 'contentOffset' | 'contentSize' | 'layoutMeasurement'>;
type Handle = Pick<ScrollView, 'scrollTo' | 'scrollToEnd'>;

/** In points. */
interface Widths {
  content: number;
  visible: number;
}

/**
 * Turns the horizontal way of one scroll view: in Arabic, Android counts it from its far end. Here it begins where reading
 * does, as on the other systems.
 */
export function createTurner() {
  const widths: Widths = { content: 0, visible: 0 };
  /** Where it was sent last, until a finger takes it elsewhere. */
  let goal: number | undefined;
  let move = (_x: number, _isAnimated: boolean) => {};

  function goToGoal(isAnimated: boolean): void {
    const { content, visible } = widths;
    if (goal !== undefined && content && visible) move(Math.max(content - visible - goal, 0), isAnimated);
  }

  return {
    turnHandle(view: Handle): void {
      const { scrollTo } = view;
      move = (x, animated) => scrollTo({ x, animated });
      view.scrollTo = (place) => {
        const { x = 0, animated = true } = typeof place === 'object' ? place : {};
        goal = x;
        goToGoal(animated);
      };
      view.scrollToEnd = (options) => view.scrollTo({ ...options, x: widths.content - widths.visible });
    },

    turnEvent<Event extends { nativeEvent: Place }>(event: Event): Event {
      const { contentOffset, contentSize, layoutMeasurement } = event.nativeEvent;
      const x = contentSize.width - layoutMeasurement.width - contentOffset.x;
      return { ...event, nativeEvent: { ...event.nativeEvent, contentOffset: { ...contentOffset, x } } };
    },

    /** The same place is another number by then. */
    resize(changed: Partial<Widths>): void {
      Object.assign(widths, changed);
      goToGoal(false);
    },

    letGo(): void {
      goal = undefined;
    },
  };
}
