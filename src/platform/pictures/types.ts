/** Starts to fetch a picture, so that it is there when it is shown. Nobody waits for it. */
export type CacheImage = (uri: string) => void;
