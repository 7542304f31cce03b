/** Does the work while nobody else does any under the same name, in this app or in another tab of it. */
export type RunAlone = <Result>(name: string, work: () => Promise<Result>) => Promise<Result>;
