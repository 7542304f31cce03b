/** Makes sure that packages find random values where browsers have them. Call it before such a package is loaded. */
export type OfferRandomValues = () => void;
