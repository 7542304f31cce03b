import type { DemoData } from '../types';
import { ACME } from './acme';
import { MEADOW } from './meadow';
import { NORDIC } from './nordic';
import { ORBENTA } from './orbenta';
import { TOV } from './tov';

export const standard = (): DemoData => ({ companies: [ACME, MEADOW, NORDIC, ORBENTA, TOV] });
