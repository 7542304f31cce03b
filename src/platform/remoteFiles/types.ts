/** Fetches a file and gives it to the learner under a name. Resolves to the server's status, whatever that is. */
export type SaveRemoteFile = (address: string, name: string) => Promise<number>;
