import type { Form as Contract } from './types';

/** Devices find the fields by themselves. */
export const Form: Contract = ({ children }) => children;
