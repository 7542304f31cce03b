import { type ReactNode, useEffect, useEffectEvent, useState } from 'react';
import { Animated, Easing, StyleSheet, View } from 'react-native';
import { Circle, Line, Polygon, Polyline, Svg } from 'react-native-svg';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { useScreenDimensions } from '@/components/hooks/useScreenDimensions';
import { t } from '@/i18n/i18n';
import { device } from '@/platform/device';
import { useIsLandscape } from '@/platform/orientation/useScreenOrientation';
import { LeftToRight } from '@/platform/textFields';
import { defaultColors } from '@/theme/colors';
import { type ChartPoint, getChartDataFormatted } from './chartPoints';

interface TRLineChartProps {
  /** Scores in percent, the first try first. */
  data: readonly number[] | undefined;
  /** Of the area with the line. */
  height?: number;
  /** Hears the width of what belongs above the chart, at first and whenever the device was turned. */
  onChartWidth?: (width: number) => void;
}

const { marketing, foundations, default: shades } = defaultColors;
const isTablet = device.isTablet();

/** From top to bottom. */
const RULES = [100, 50, 0];

const LINE_WIDTH = 3;
const DOT_RADIUS = 4;
const BADGE_SIZE = 30;
/** The badge's box lies about its point. Shift and margin bring the badge into the middle. */
const BADGE_BOX = 50;

/** Room above the best score for its badge, and below 0 for half a dot. */
const ABOVE = BADGE_SIZE + LINE_WIDTH;
const BELOW = DOT_RADIUS + 1;

/** Behind the last point, and before the first one if that has the badge. */
const SPACING = 20;

/** Milliseconds. */
const DRAWING = 2000;

const drawCrown = () => (
  <View style={styles.badge}>
    <TRIcon name="fa-solid fa-crown" size={18} color={foundations.white} />
  </View>
);

interface PlotProps {
  points: readonly ChartPoint[];
  width: number;
  height: number;
}

const toY = (value: number, height: number): number => ABOVE + height * (1 - value / 100);

function placePoints({ points, width, height }: PlotProps) {
  const start = points[0]?.highestValue ? SPACING : 0;
  const step = (width - start - SPACING) / Math.max(points.length - 1, 1);
  return points.map((point, index) => ({ point, x: start + index * step, y: toY(point.value, height) }));
}

/** Shows its children from the left to the right, once. */
function Uncovering({ width, children }: { width: number; children: ReactNode }) {
  const [covered] = useState(() => new Animated.Value(1));
  useEffect(() => {
    const drawing = Animated.timing(covered, {
      toValue: 0,
      duration: DRAWING,
      easing: Easing.inOut(Easing.ease),
      useNativeDriver: true,
    });
    drawing.start();
    return () => drawing.stop();
  }, [covered]);

  // The window comes from the left, and what it shows stays in its place.
  const window = { width, transform: [{ translateX: Animated.multiply(covered, -width) }] };
  const content = { transform: [{ translateX: Animated.multiply(covered, width) }] };
  return (
    <Animated.View style={[styles.window, window]}>
      <Animated.View style={content}>{children}</Animated.View>
    </Animated.View>
  );
}

function Curve(plot: PlotProps) {
  const { width, height } = plot;
  const places = placePoints(plot);
  const line = places.map(({ x, y }) => `${x},${y}`).join(' ');
  const ground = toY(0, height);
  return (
    <Uncovering width={width}>
      <Svg width={width} height={ABOVE + height + BELOW}>
        <Polygon
          points={`${places[0]?.x},${ground} ${line} ${places.at(-1)?.x},${ground}`}
          fill={marketing.pink}
          fillOpacity={0.08}
        />
        <Polyline points={line} fill="none" stroke={marketing.pink} strokeWidth={LINE_WIDTH} strokeLinejoin="round" />
        {places.map(
          ({ point, x, y }) =>
            !point.hideDataPoint && <Circle key={x} cx={x} cy={y} r={DOT_RADIUS} fill={marketing.pink} />,
        )}
      </Svg>
      {places.map(({ point, x, y }) => {
        const { dataPointLabelComponent: drawBadge, dataPointLabelShiftX = 0, dataPointLabelShiftY = 0 } = point;
        if (!drawBadge) return null;
        const place = { start: x - BADGE_BOX / 2 + dataPointLabelShiftX, top: y + dataPointLabelShiftY };
        return (
          <View key={x} style={[styles.label, place]}>
            {drawBadge()}
          </View>
        );
      })}
    </Uncovering>
  );
}

const Axes = ({ width, height }: Omit<PlotProps, 'points'>) => (
  <Svg width={width} height={ABOVE + height + BELOW}>
    {RULES.map((value) => {
      const y = toY(value, height);
      return <Line key={value} x1={0} x2={width} y1={y} y2={y} stroke={value > 0 ? blue[50] : blue[100]} />;
    })}
    <Line x1={0.5} x2={0.5} y1={ABOVE} y2={ABOVE + height} stroke={blue[100]} />
  </Svg>
);

/** How the learner's scores have come along. Time runs from the left to the right, whatever way one reads. */
export function TRLineChart({ data, height = 140, onChartWidth }: TRLineChartProps) {
  const { screenWidth } = useScreenDimensions();
  const isHeldSideways = useIsLandscape() && !isTablet;
  const chartWidth = screenWidth * (isTablet ? 0.8 : 0.95);
  const reportWidth = useEffectEvent((width: number) => onChartWidth?.(width));
  useEffect(() => reportWidth(chartWidth - 16), [chartWidth]);

  const points = getChartDataFormatted(data, drawCrown);
  if (!data || points.length === 0) return null;
  const width = chartWidth - (isHeldSideways ? 130 : 80);
  return (
    <LeftToRight
      accessible
      role="img"
      aria-label={`${t('my_progress')}: ${data.map((score) => `${score}%`).join(', ')}`}
      style={[styles.chart, { width: chartWidth }]}
      testID="boost_chart"
    >
      <View style={styles.row}>
        <View style={styles.values}>
          {RULES.map((value) => (
            <TRStyledText key={value} type="s" align="right" style={[styles.value, { top: toY(value, height) - 10 }]}>
              {value}
            </TRStyledText>
          ))}
        </View>
        {/* The window comes from outside, where a page that is read from the right would scroll to. */}
        <View style={styles.window}>
          <View style={styles.axes}>
            <Axes width={width} height={height} />
          </View>
          <Curve points={points} width={width} height={height} />
        </View>
      </View>
      <View style={[styles.row, styles.ends, { width: AXIS_WIDTH + width }]}>
        <TRStyledText type="s">{t('first_try')}</TRStyledText>
        <TRStyledText type="s">{t('last_try')}</TRStyledText>
      </View>
    </LeftToRight>
  );
}

const { blue } = shades;
const AXIS_WIDTH = 40;

const styles = StyleSheet.create({
  chart: { marginTop: -ABOVE },
  row: { flexDirection: 'row' },
  values: { width: AXIS_WIDTH },
  value: { position: 'absolute', end: 8 },
  axes: { position: 'absolute', start: 0 },
  window: { overflow: 'hidden' },
  label: { position: 'absolute', width: BADGE_BOX },
  badge: {
    alignItems: 'center',
    justifyContent: 'center',
    width: BADGE_SIZE,
    height: BADGE_SIZE,
    marginStart: 3,
    borderRadius: BADGE_SIZE / 2,
    backgroundColor: marketing.pink,
  },
  ends: { justifyContent: 'space-between', marginTop: 8, paddingStart: AXIS_WIDTH },
});
