import type { DemoData } from '../types';
import { ACME } from './acme';
import { NORDIC } from './nordic';
import { ORBENTA } from './orbenta';

export const standard = (): DemoData => ({ companies: [ACME, NORDIC, ORBENTA] });
