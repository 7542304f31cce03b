import {
  type CSSProperties,
  cloneElement,
  type PropsWithChildren,
  type ReactElement,
  useEffect,
  useEffectEvent,
  useRef,
  useState,
} from 'react';
import { ActivityIndicator, type RefreshControlProps } from 'react-native';
import { defaultColors } from '@/theme/colors';
import { type PulledEdge, watchPulls } from './watchPulls';

interface Props extends RefreshControlProps {
  /** The toolkit's scroll view puts itself in here. */
  children?: ReactElement<PropsWithChildren>;
  /** Where the view is pulled. Devices know the top alone. */
  edge?: PulledEdge;
}

const SIZE = 40;
/** How far the spinner comes down, and how far one pulls until letting go renews the list. */
const FAR_ENOUGH = 64;

/** The pull to refresh that browsers lack: the toolkit's own control does nothing there. */
export default function RefreshControl({
  refreshing,
  onRefresh,
  enabled = true,
  tintColor,
  progressViewOffset = 0,
  edge = 'top',
  children,
}: Props) {
  const frame = useRef<HTMLDivElement>(null);
  const [way, setWay] = useState(0);

  const onPull = useEffectEvent((pulled: number) => {
    if (!refreshing) setWay(Math.min(pulled, FAR_ENOUGH));
  });
  const onLetGo = useEffectEvent(() => {
    setWay(0);
    if (way === FAR_ENOUGH) onRefresh?.();
  });
  useEffect(() => {
    const scroller = frame.current?.firstElementChild;
    if (enabled && scroller instanceof HTMLElement) return watchPulls(scroller, { onPull, onLetGo }, edge);
  }, [enabled, edge]);

  if (!children) return null;
  const place = (refreshing ? FAR_ENOUGH : way) + progressViewOffset - SIZE;
  const spinner = (refreshing || way > 0) && (
    <div style={EDGES[edge]}>
      <div style={{ ...SPINNER, transform: `translateY(${edge === 'top' ? place : -place}px)` }}>
        <ActivityIndicator animating={refreshing} hidesWhenStopped={false} color={tintColor} />
      </div>
    </div>
  );
  // The scroll view has the style of the list already: a second box with it would double its margins.
  return (
    <div ref={frame} style={{ display: 'contents' }}>
      {edge === 'top'
        ? cloneElement(children, undefined, spinner, children.props.children)
        : cloneElement(children, undefined, children.props.children, spinner)}
    </div>
  );
}

/** Stays at the edge and takes no room. */
const EDGE: CSSProperties = {
  position: 'sticky',
  zIndex: 1,
  height: 0,
  display: 'flex',
  justifyContent: 'center',
  pointerEvents: 'none',
};

const EDGES: Record<PulledEdge, CSSProperties> = {
  top: { ...EDGE, top: 0 },
  end: { ...EDGE, bottom: 0, alignItems: 'flex-end' },
};

const SPINNER: CSSProperties = {
  flexShrink: 0,
  boxSizing: 'border-box',
  width: SIZE,
  height: SIZE,
  padding: (SIZE - 20) / 2,
  borderRadius: '50%',
  background: defaultColors.foundations.white,
  boxShadow: '0 1px 6px rgba(0, 0, 0, 0.3)',
};
