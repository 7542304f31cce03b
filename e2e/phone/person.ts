import { setTimeout } from 'node:timers/promises';
import { expect } from '@playwright/test';
import type { startPhone } from './startPhone';

type Phone = ReturnType<typeof startPhone>;
type View = ReturnType<Phone['getShown']>[number];

const isHidden = ({ props }: View): boolean =>
  props.display === 'none' ||
  props.importantForAccessibility === 'no-hide-descendants' ||
  props.accessibilityElementsHidden === true;

const listViews = (views: View[]): View[] =>
  views.filter((view) => !isHidden(view)).flatMap((view) => [view, ...listViews(view.children)]);

const readText = ({ props, children }: View): string => String(props.text ?? '') + children.map(readText).join('');

/** What a screen reader says. */
const readName = (view: View): string =>
  String(view.props.accessibilityLabel ?? view.props.placeholder ?? readText(view));

const isControl = ({ props }: View): boolean => Boolean(props.accessible);
const isSpoken = (view: View): boolean => isControl(view) || view.kind === 'RCTText';

/** Of the app's log, where something cannot be found. */
const LINES = 20;

/** Somebody who finds everything by what a screen reader says, or by how that begins. */
export function hold(phone: Phone) {
  const find = async (name: string, isWanted: (view: View) => boolean): Promise<View> => {
    let found: View | undefined;
    const look = () => {
      const views = listViews(phone.getShown()).filter(isWanted);
      found = views.find((view) => readName(view).startsWith(name));
      return found ? name : [...views.map(readName), '', ...phone.log.slice(-LINES)].join('\n');
    };
    await expect.poll(look, { timeout: 20_000, intervals: [50] }).toBe(name);
    if (!found) throw new Error(`"${name}" has vanished`);
    return found;
  };

  return {
    see: (name: string) => find(name, isSpoken),
    press: async (name: string) => phone.send(await find(name, isControl), 'topClick'),
    type: async (name: string, text: string) =>
      phone.send(await find(name, isControl), 'topChange', { text, eventCount: 1 }),
    /** Nothing is drawn while nobody does anything. */
    rest: async () => {
      const countNew = async () => {
        const before = phone.countDrawings();
        await setTimeout(300);
        return phone.countDrawings() - before;
      };
      await expect.poll(countNew, { message: 'drawings at rest', timeout: 10_000, intervals: [0] }).toBe(0);
    },
  };
}
