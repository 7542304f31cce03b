import type { Machine } from '../machine';
import { offer } from './modules';

type Props = Record<string, unknown>;
type Frame = [x: number, y: number, width: number, height: number];

export interface View {
  tag: number;
  kind: string;
  props: Props;
  children: View[];
  /** By which the toolkit knows it. */
  handle: unknown;
}

export const WINDOW = { x: 0, y: 0, width: 412, height: 892 };
const INSETS = { top: 24, bottom: 16, left: 0, right: 0 };
const LINE = 60;

const DISCRETE_PRIORITY = 2;

/** What became null is gone. */
const mergeProps = (props: Props, changes: Props | null): Props =>
  Object.fromEntries(Object.entries({ ...props, ...changes }).filter(([, value]) => value !== null));

const scrolls = ({ kind, children }: View): boolean => kind.includes('ScrollView') || children.some(scrolls);

/** Nothing is laid out: whatever has no size is as wide as the window, and as high where it may grow. */
function getFrame(view: View | undefined): Frame {
  if (!view) return [0, 0, 0, 0];
  const { width, height, flex, flexGrow } = view.props;
  const room = flex || flexGrow || scrolls(view) ? WINDOW.height : LINE;
  return [0, 0, typeof width === 'number' ? width : WINDOW.width, typeof height === 'number' ? height : room];
}

export const measuring = {
  measure: (view: View, tell: (...numbers: number[]) => void) => tell(...getFrame(view), 0, 0),
  measureInWindow: (view: View, tell: (...frame: Frame) => void) => tell(...getFrame(view)),
  measureLayout: (view: View, _from: View, _fail: () => void, tell: (...frame: Frame) => void) =>
    tell(...getFrame(view)),
};

/** Keeps what is drawn as plain records, and tells the app how large they are. */
export function createViews({ setTimeout }: Machine) {
  let dispatch = (_handle: unknown, _event: string, _data: Props): void => undefined;
  let shown: View[] = [];

  const send = (view: View, event: string, data: Props = {}): void =>
    void setTimeout(() => dispatch(view.handle, event, { target: view.tag, ...data }));

  const told = new Map<number, string>();
  const tellLayout = (view: View): void => {
    const [x, y, width, height] = getFrame(view);
    const size = `${width} ${height}`;
    if (told.get(view.tag) !== size) {
      told.set(view.tag, size);
      if (view.props.onLayout) send(view, 'topLayout', { layout: { x, y, width, height } });
      if (view.kind === 'RNCSafeAreaProvider') send(view, 'topInsetsChange', { insets: INSETS, frame: WINDOW });
    }
    view.children.forEach(tellLayout);
  };

  const own = {
    ...measuring,
    createNode: (tag: number, kind: string, _root: number, props: Props, handle: unknown): View => ({
      tag,
      kind,
      props: mergeProps({}, props),
      children: [],
      handle,
    }),
    cloneNodeWithNewChildren: (view: View): View => ({ ...view, children: [] }),
    cloneNodeWithNewProps: (view: View, changes: Props): View => ({ ...view, props: mergeProps(view.props, changes) }),
    cloneNodeWithNewChildrenAndProps: (view: View, changes: Props): View => ({
      ...view,
      props: mergeProps(view.props, changes),
      children: [],
    }),
    createChildSet: (): View[] => [],
    appendChild: ({ children }: View, child: View) => void children.push(child),
    appendChildToSet: (set: View[], child: View) => void set.push(child),
    completeRoot: (_root: number, set: View[]) => {
      shown = set;
      setTimeout(() => set.forEach(tellLayout));
    },
    registerEventHandler: (handler: typeof dispatch) => {
      dispatch = handler;
    },
    unstable_DiscreteEventPriority: DISCRETE_PRIORITY,
    unstable_getCurrentEventPriority: () => DISCRETE_PRIORITY,
  };
  Object.assign(globalThis, { nativeFabricUIManager: offer(own, () => () => undefined) });
  return { send, getShown: () => shown };
}
