import type { GetPressPlace } from './types';

export const getPressPlace: GetPressPlace = (event) => {
  const press: unknown = event?.nativeEvent;
  const view: unknown = event?.currentTarget;
  // A click that no pointer has made counts none.
  if (!(press instanceof MouseEvent) || press.detail === 0 || !(view instanceof Element)) return undefined;
  const { left, top, width, height } = view.getBoundingClientRect();
  return { x: (press.clientX - left) / width, y: (press.clientY - top) / height };
};
