export type Module = Record<string, unknown>;

/** A module that also has what `complete` finds for names that are not its own. */
export const offer = (own: Module, complete: (name: string) => unknown): Module =>
  new Proxy(own, {
    get: (_, name) => (typeof name === 'symbol' ? undefined : name in own ? own[name] : complete(name)),
  });

/** Creates each module once, when it is asked for. */
export function createEach<Created>(create: (name: string) => Created): (name: string) => Created {
  const created: Record<string, Created> = {};
  return (name) => (created[name] ??= create(name));
}
