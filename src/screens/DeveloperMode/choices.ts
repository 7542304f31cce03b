import { AdminRoleConnected, EnvironmentName } from '@/modules/environment/constants';
import type { AdminRole } from '@/modules/environment/types';

interface Choice {
  label: string;
  environment: string;
  /** Developers may choose it, customers not. */
  isInternal?: boolean;
}

const CHOICES: Choice[] = [
  { label: 'Production', environment: EnvironmentName.production },
  { label: 'Preproduction-Customer', environment: EnvironmentName.preproductionCustomer },
  { label: 'Preproduction-AWS', environment: EnvironmentName.preproductionAws, isInternal: true },
  { label: 'Preproduction-Azure', environment: EnvironmentName.preproductionAzure, isInternal: true },
  { label: 'Support-AWS', environment: EnvironmentName.supportAws, isInternal: true },
  { label: 'Support-Azure', environment: EnvironmentName.supportAzure, isInternal: true },
  { label: 'Dockwell', environment: EnvironmentName.dockwell, isInternal: true },
];

export const getChoices = (role: AdminRole): Choice[] =>
  CHOICES.filter(({ isInternal }) => !isInternal || role === AdminRoleConnected.admin);
