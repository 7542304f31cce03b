import { type Module, offer } from './modules';

/** A value on its way to the thread of animations. */
interface Parcel {
  unpack: () => unknown;
}

const isParcel = (value: unknown): value is Parcel => typeof value === 'object' && value !== null && 'unpack' in value;

const unpack = (value: unknown): unknown => (isParcel(value) ? value.unpack() : value);

const keep = (value: unknown): Parcel => ({ unpack: () => value });

/** The package makes functions of their texts there, and brings what does so. */
declare const __valueUnpacker: (fields: object) => unknown;

const keepFunction = (fields: object): Parcel => ({
  unpack: () =>
    __valueUnpacker(Object.fromEntries(Object.entries(fields).map(([name, value]) => [name, unpack(value)]))),
});

/** There is no second thread: whatever goes there runs here, with the objects themselves. */
const proxy: Module = {
  createSerializableArray: (items: unknown[]): Parcel => ({ unpack: () => items.map(unpack) }),
  createSerializableInitializer: keepFunction,
  createSerializableNull: () => keep(null),
  createSerializableObject: (_fields: object, _isLasting: boolean, object: object) => keep(object),
  createSerializableWorklet: keepFunction,
  createCustomSerializable: ({ unpack: unpackFunction }: Parcel): Parcel => ({
    unpack: () => {
      const read = unpackFunction();
      return typeof read === 'function' ? read() : undefined;
    },
  }),
  scheduleOnUI: (jobs: Parcel) => {
    for (const job of [jobs.unpack()].flat()) if (typeof job === 'function') job();
  },
  // The package would give that thread timers of its own.
  runOnUISync: () => undefined,
  getStaticFeatureFlag: () => false,
};

export const installWorklets = () =>
  Object.assign(globalThis, {
    __workletsModuleProxy: offer(proxy, () => keep),
    // For objects that could not go to another thread, such as views.
    __customSerializationRegistry: [{ determine: () => true, pack: (object: object) => () => object }],
  });
