import type { LiteNode } from 'mathjax-full/js/adaptors/lite/Element';
import { Fragment, type ReactNode, useId, useMemo } from 'react';
import { Text, View } from 'react-native';
import Svg, { ClipPath, G, Line, Path, Rect, Text as SvgText } from 'react-native-svg';
import { highContrast } from '@/platform/highContrast';
import { standOnLine } from './standOnLine';
import { typeset } from './typeset';

export interface FormulaProps {
  /** TeX. */
  expression: string;
  color: string;
  /** Of the text around it. */
  fontSize?: number;
  onWidth?: (width: number) => void;
}

/** The letters of formulas are smaller than those of other fonts. */
const SCALE = 1.15;

export function Formula({ expression, color, fontSize = 16, onWidth }: FormulaProps) {
  const formula = useMemo(() => typeset(expression), [expression]);
  if (!formula) return <Text style={{ color }}>{expression}</Text>;

  const { viewBox, width, height, depth, shapes } = formula;
  const size = (SCALE * fontSize) / 1000;
  return (
    <View
      accessible
      role="img"
      aria-label={expression}
      onLayout={({ nativeEvent }) => {
        if (nativeEvent.layout.width) onWidth?.(nativeEvent.layout.width);
      }}
      style={[{ width: size * width, maxWidth: '100%', aspectRatio: width / height }, standOnLine(size * depth)]}
    >
      <Svg aria-hidden width="100%" height="100%" viewBox={viewBox} color={color} style={[highContrast.colorsOfTexts]}>
        <G fill="currentColor" stroke="currentColor" strokeWidth={0}>
          {shapes.map(draw)}
        </G>
      </Svg>
    </View>
  );
}

type Attributes = Readonly<Record<string, string | undefined>>;

/** A part that shows only a piece of its drawing: the middle of a bracket that grows with what it holds. */
function Piece({ attributes: { x, y, viewBox = '' }, children }: { attributes: Attributes; children: ReactNode }) {
  const id = useId();
  const [left = 0, bottom = 0, width, height] = viewBox.split(' ').map(Number);
  return (
    <G transform={`translate(${Number(x ?? 0) - left},${Number(y ?? 0) - bottom})`}>
      <ClipPath id={id}>
        <Rect x={left} y={bottom} width={width} height={height} />
      </ClipPath>
      <G clipPath={`url(#${id})`}>{children}</G>
    </G>
  );
}

const LINE_WIDTH = 70;
const DASHES: Record<string, string | undefined> = { 'mjx-dashed': '140', 'mjx-dotted': '0,140' };

/** Whatever else a source may have brought along is left out: links, classes, styles. */
const SHAPES: Record<string, ((attributes: Attributes, children: ReactNode) => ReactNode) | undefined> = {
  // Most groups only name what they hold.
  g: ({ transform }, children) => (transform ? <G transform={transform}>{children}</G> : children),
  a: (_, children) => children,
  svg: (attributes, children) => <Piece attributes={attributes}>{children}</Piece>,
  path: ({ d, transform }) => <Path d={d} transform={transform} />,
  rect: ({ x, y, width, height, fill, stroke, 'stroke-width': strokeWidth }) => (
    <Rect {...{ x, y, width, height, fill, stroke, strokeWidth }} />
  ),
  line: ({ x1, y1, x2, y2, class: look = '' }) => (
    <Line {...{ x1, y1, x2, y2 }} strokeWidth={LINE_WIDTH} strokeDasharray={DASHES[look]} />
  ),
  text: ({ transform, 'font-size': size = '' }, children) => (
    <SvgText transform={transform} fontSize={Number.parseFloat(size)} fontFamily="serif">
      {children}
    </SvgText>
  ),
};

/** The formula stays as it is for good, so its parts are known by their places. */
function draw(node: LiteNode, key: number): ReactNode {
  if (!('attributes' in node)) return node.value;
  const shape = SHAPES[node.kind]?.(node.attributes, node.children.map(draw));
  return <Fragment key={key}>{shape}</Fragment>;
}
