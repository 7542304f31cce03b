import { createContext } from 'react';

export const asReceived = (address: string): string => address;

/** Where the picture of a card is to be found. The cards keep the address that they came with: they are the answer. */
export const FindPicture = createContext(asReceived);
