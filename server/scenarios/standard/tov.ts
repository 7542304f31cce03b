import type { Company } from '../types';
import { ORBENTA } from './orbenta';

/** The app's own makers, who try out here what happens when it fails. */
export const TOV: Company = {
  ...ORBENTA,
  subdomain: 'tov',
  name: 'Tov',
  host: undefined,
  id: 46,
  loginMethods: ['normal'],
};
