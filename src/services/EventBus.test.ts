import { EVENTS, EventBus } from './EventBus';

test('listeners hear an event at once, in the order of their subscription, and only while they listen', () => {
  const heard: string[] = [];
  const listen = (name: string) => (hidden: boolean) => void heard.push(`${name} ${hidden}`);
  const twice = listen('twice');

  EventBus.emit(EVENTS.REMOVE_NO_CONNECTION, false);
  const first = EventBus.subscribe(EVENTS.REMOVE_NO_CONNECTION, twice);
  EventBus.subscribe(EVENTS.REMOVE_NO_CONNECTION, listen('other'));
  EventBus.subscribe(EVENTS.REMOVE_NO_CONNECTION, twice);
  EventBus.emit(EVENTS.STOP_VIDEO);
  EventBus.emit(EVENTS.REMOVE_NO_CONNECTION, true);
  expect(heard).toEqual(['twice true', 'other true', 'twice true']);

  EventBus.remove(first);
  EventBus.remove(Symbol(EVENTS.REMOVE_NO_CONNECTION));
  EventBus.emit(EVENTS.REMOVE_NO_CONNECTION, false);
  expect(heard.slice(3)).toEqual(['other false', 'twice false']);
});

test('a listener that ends subscriptions silences nobody in the same emission', () => {
  const heard: string[] = [];
  EventBus.subscribe(EVENTS.FINISH_BOOST, () => EventBus.remove(second));
  const second = EventBus.subscribe(EVENTS.FINISH_BOOST, () => void heard.push('second'));
  EventBus.emit(EVENTS.FINISH_BOOST);
  EventBus.emit(EVENTS.FINISH_BOOST);
  expect(heard).toEqual(['second']);
});
