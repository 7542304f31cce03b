export const EnvironmentName = {
  production: 'production',
  preproductionCustomer: 'preproduction-customer',
  preproductionAws: 'preproduction-aws',
  preproductionAzure: 'preproduction-azure',
  supportAzure: 'support-azure',
  supportAws: 'support-aws',
  /** Review apps, chosen by number. */
  dockwell: 'dockwell',
  local: 'local',
} as const;

/** Their servers answer only callers from the office network. */
export const OFFICE_ENVIRONMENTS: string[] = [
  EnvironmentName.supportAws,
  EnvironmentName.supportAzure,
  EnvironmentName.preproductionAws,
  EnvironmentName.preproductionAzure,
  EnvironmentName.dockwell,
];

/** Server families, as login links and QR codes name them. */
export const MiddlewareCloudType = { aws: 'aws', azure: 'ovh', ovh: 'ovh-light' } as const;

/** Environments, as login links and QR codes name them. */
export const MiddlewareEnv = {
  prod: 'prod',
  preprod: 'preprod',
  preprodCustomer: 'preprod-customer',
  dev: 'dev',
  support: 'support',
} as const;

export const AdminRoleConnected = { admin: 'admin', customer: 'customer' } as const;
