import { createTours } from './tours';
import type { TourStep } from './types';

Object.assign(globalThis, { requestAnimationFrame: (onFrame: () => void) => setTimeout(onFrame, 16) });
jest.useFakeTimers();

const createStep = (order: number): TourStep => ({
  name: String(order),
  order,
  tourKey: 'catalog',
  text: '',
  measure: () => () => undefined,
});

let tours: ReturnType<typeof createTours>;
let heard: unknown[];

const register = (...orders: number[]) => {
  for (const order of orders) tours.registerStep('catalog', createStep(order));
};
const isShowing = () => tours.get().isVisible.catalog === true;

beforeEach(() => {
  heard = [];
  tours = createTours();
  tours.setTourKey('catalog');
});

test('a tour visits its zones by their numbers, and its listeners hear of it', () => {
  register(3, 1, 2);
  tours.get().eventEmitter._default?.on('start', (data) => heard.push(data));
  tours.get().eventEmitter.catalog?.on('stepChange', (step) => heard.push(step?.order));
  tours.get().eventEmitter.catalog?.on('stop', (reason) => heard.push(`stop ${reason}`));

  tours.start('catalog');
  tours.previous();
  tours.next();
  tours.previous();
  tours.stop('late');
  expect(heard).toEqual([{ tourKey: 'catalog' }, 1, 2, 1, undefined, 'stop late']);

  heard = [];
  tours.start('catalog', '2');
  tours.next();
  tours.next();
  expect(heard).toEqual([{ tourKey: 'catalog' }, 2, 3, 4, 'stop late']);
  expect(isShowing()).toBe(false);
});

test('a zone that comes later counts at once, but the last step stays the last until the next one', () => {
  register(1);
  tours.start('catalog');
  register(2, 1);
  expect(tours.get().standing.catalog).toMatchObject({ step: { order: 1 }, isFirstStep: true, isLastStep: true });
  expect(tours.getCurrentStep('catalog')).toBe(tours.get().steps.catalog?.[1]);
  tours.next();
  tours.previous();
  expect(tours.get().standing.catalog).toMatchObject({ step: { order: 1 }, isLastStep: false });
});

test('a start waits 120 frames for its zone, and not longer', () => {
  tours.start('catalog', '2');
  register(1);
  jest.advanceTimersByTime(119 * 16);
  register(2);
  expect(isShowing()).toBe(false);
  jest.advanceTimersByTime(16);
  expect(tours.getCurrentStep('catalog')?.order).toBe(2);

  tours.stop();
  tours.start('catalog', '3');
  jest.advanceTimersByTime(121 * 16);
  register(3);
  jest.runAllTimers();
  expect(isShowing()).toBe(false);
  tours.start('catalog', '3');
  expect(isShowing()).toBe(true);
});

test('screens that share a tour take away their own handlers or all', () => {
  register(1);
  const emitter = tours.get().eventEmitter.catalog;
  const [first, second] = [jest.fn(), jest.fn()];
  const emit = () => {
    emitter?.emit('stop', 'x');
    emitter?.emit('start', undefined);
    return [first.mock.calls.length, second.mock.calls.length];
  };
  emitter?.on('stop', first);
  emitter?.on('stop', second);
  emitter?.on('start', second);
  emitter?.off('stop', first);
  expect(emit()).toEqual([0, 2]);
  emitter?.off('stop');
  expect(emit()).toEqual([0, 3]);
  emitter?.off('*', null);
  expect(emit()).toEqual([0, 3]);
});
