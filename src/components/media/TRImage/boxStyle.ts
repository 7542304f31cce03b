import type { DimensionValue, ViewStyle } from 'react-native';

/** What decides on a picture's box. Zero counts as not given. */
export interface BoxProps {
  width?: DimensionValue;
  height?: DimensionValue;
  borderRadius?: number;
  /** A circle, when `width` and `height` are equal. */
  rounded?: boolean;
  /** Width over height. */
  ratio?: number;
  /** The picture's own size, where it is known. Its proportions win over `ratio`. */
  realWidth?: number;
  realHeight?: number;
}

function getRadius({ width, height, borderRadius, rounded }: BoxProps): ViewStyle['borderRadius'] {
  if (!rounded || !width || width !== height) return borderRadius;
  return typeof width === 'number' ? width / 2 : '50%';
}

function getBoxStyle(props: BoxProps): ViewStyle {
  const { width, height, ratio, realWidth, realHeight } = props;
  const aspectRatio = realWidth && realHeight ? realWidth / realHeight : ratio;
  const borderRadius = getRadius(props);
  return {
    ...(width && { width }),
    ...(height && { height }),
    ...(aspectRatio && { aspectRatio }),
    ...(borderRadius && { borderRadius }),
  };
}

/** The box's style, and the properties that have no part in it. */
export function takeBox<Props extends BoxProps>(props: Props) {
  const { width, height, borderRadius, rounded, ratio, realWidth, realHeight, ...others } = props;
  return { box: getBoxStyle(props), others };
}
