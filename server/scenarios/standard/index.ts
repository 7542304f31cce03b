import type { DemoData } from '../types';
import { ACME } from './acme';
import { NORDIC } from './nordic';

export const standard = (): DemoData => ({ companies: [ACME, NORDIC] });
