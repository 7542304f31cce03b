import { useEffect, useRef } from 'react';
import { DURATION, type RingProps } from './types';

const easeInOut = (time: number) => (time < 0.5 ? 2 * time ** 2 : 1 - 2 * (1 - time) ** 2);

/** The browser draws by itself: buttons stand on the first page, and the animation package weighs 46 KiB. */
export function Ring({
  value,
  from,
  duration = DURATION,
  size,
  strokeWidth,
  backgroundColor,
  progressColor,
  onMove,
}: RingProps) {
  const arc = useRef<SVGCircleElement>(null);
  const isMoving = duration > 0;
  const current = useRef(isMoving ? (from ?? 0) : value);

  useEffect(() => {
    if (!isMoving) return;
    const begin = from ?? current.current;
    let start: number | undefined;
    const move = (now: number) => {
      start ??= now;
      const time = Math.min((now - start) / duration, 1);
      const reached = time === 1 ? value : begin + (value - begin) * easeInOut(time);
      current.current = reached;
      arc.current?.setAttribute('stroke-dashoffset', String(100 - reached));
      onMove?.(reached === value ? value : Math.round(reached));
      if (time < 1) frame = requestAnimationFrame(move);
    };
    let frame = requestAnimationFrame(move);
    return () => cancelAnimationFrame(frame);
  }, [value, from, duration, isMoving, onMove]);

  const circle = { cx: size / 2, cy: size / 2, r: (size - strokeWidth) / 2, strokeWidth, fill: 'none' };
  return (
    <svg aria-hidden="true" width={size} height={size}>
      <circle {...circle} stroke={backgroundColor} />
      <circle
        {...circle}
        ref={arc}
        pathLength={100}
        stroke={progressColor}
        strokeDasharray={100}
        strokeDashoffset={100 - (isMoving ? (from ?? 0) : value)}
        strokeLinecap="round"
        transform={`rotate(-90 ${size / 2} ${size / 2})`}
      />
    </svg>
  );
}
