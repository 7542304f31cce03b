import type { GetPressPlace } from './types';

export const getPressPlace: GetPressPlace = (event, { width, height }) => {
  const { locationX, locationY }: { locationX?: number; locationY?: number } = event?.nativeEvent ?? {};
  return locationX === undefined || locationY === undefined
    ? undefined
    : { x: locationX / width, y: locationY / height };
};
