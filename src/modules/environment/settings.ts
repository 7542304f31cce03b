import { buildValues } from '@/config/buildValues';
import { getArg, isEndToEndTest } from '@/config/launchArguments';
import { WhiteLabelConfig } from '@/config/whiteLabelConfig';
import { EnvironmentName, MiddlewareCloudType, MiddlewareEnv } from './constants';
import type { EnvSettings } from './types';

type RecordName =
  | 'local'
  | 'preproductionAws'
  | 'preproductionAzure'
  | 'preproductionCustomer'
  | 'productionOvh'
  | 'productionAws'
  | 'supportAws'
  | 'supportAzure';

type Shared =
  | 'MW_URL'
  | 'FRONT_DOMAIN'
  | 'CDN_DOMAIN'
  | 'APP_NAME'
  | 'SQS_TIME_URL'
  | 'COGNITO_REGION'
  | 'SOCKET_IO_HOST'
  | 'SOCKET_IO_PORT'
  | 'TGGL_CLIENT_URL';

type Own = Omit<EnvSettings, Shared> & { isOvh?: boolean; timePath?: string };

const STORES = {
  production: { DOCUMENT_SUBDOMAIN: 'documents', SCORM_SUBDOMAIN: 'scorms' },
  preproduction: { DOCUMENT_SUBDOMAIN: 'documents-preprod', SCORM_SUBDOMAIN: 'scorms-preprod' },
};

// The demo's own values; a real deployment brings its own for each record in the build value ENVIRONMENTS.
const POOLS = {
  production: '5e0c2a64-0b7d-4b6f-9a43-6f1f1c0e7d21',
  preproduction: 'a9d1f7c2-3e58-4c0a-8b16-2d7e94f05b3c',
};
const REALTIME_KEYS = {
  local: '3b9f0a7c5d1e48260b7a',
  production: '7d42c1e9b05f3a688e1c',
  preproductionAzure: 'c60e8f2ab713d945f0d2',
  shared: '19a5d3f7e8c04b62a7e5',
};
const SOCKET_KEYS = {
  local: '4f1c8a2e6b7d9035c2f1a48e6d0b73951f4c8a2e6b7d9035c2f1a48e6d0b7395',
  preproductionAws: 'b27e90d5a1c3f846e70b92d5a1c3f84b27e90d5a1c3f846e70b92d5a1c3f8466',
  customer: '8d3a6f01c9e7b524d83a6f01c9e7b5248d3a6f01c9e7b524d83a6f01c9e7b524',
  production: 'e5b80c4d17f2a963be5b80c4d17f2a96e5b80c4d17f2a963be5b80c4d17f2a96',
  none: '',
};

/** What sets each record apart. Its addresses follow from its server family. */
const RECORDS: Record<RecordName, Own> = {
  local: {
    ENV: EnvironmentName.local,
    ...STORES.preproduction,
    COGNITO_POOL_ID: POOLS.production,
    PUSHER_APP_KEY: REALTIME_KEYS.local,
    SOCKET_IO_AUTH_KEY: SOCKET_KEYS.local,
  },
  preproductionAws: {
    ENV: EnvironmentName.preproductionAws,
    ...STORES.preproduction,
    timePath: '/preprod/send',
    COGNITO_POOL_ID: POOLS.preproduction,
    PUSHER_APP_KEY: REALTIME_KEYS.shared,
    SOCKET_IO_AUTH_KEY: SOCKET_KEYS.preproductionAws,
  },
  preproductionAzure: {
    ENV: EnvironmentName.preproductionAzure,
    isOvh: true,
    ...STORES.preproduction,
    timePath: '/preprod-ovh/send',
    COGNITO_POOL_ID: POOLS.preproduction,
    PUSHER_APP_KEY: REALTIME_KEYS.preproductionAzure,
    SOCKET_IO_AUTH_KEY: SOCKET_KEYS.none,
  },
  preproductionCustomer: {
    ENV: EnvironmentName.preproductionCustomer,
    ...STORES.preproduction,
    COGNITO_POOL_ID: POOLS.preproduction,
    PUSHER_APP_KEY: REALTIME_KEYS.shared,
    SOCKET_IO_AUTH_KEY: SOCKET_KEYS.customer,
  },
  productionOvh: {
    ENV: EnvironmentName.production,
    isOvh: true,
    ...STORES.production,
    timePath: '/ovh/send',
    COGNITO_POOL_ID: POOLS.production,
    PUSHER_APP_KEY: REALTIME_KEYS.production,
    SOCKET_IO_AUTH_KEY: SOCKET_KEYS.none,
  },
  productionAws: {
    ENV: EnvironmentName.production,
    ...STORES.production,
    timePath: '/prod/send',
    COGNITO_POOL_ID: POOLS.production,
    PUSHER_APP_KEY: REALTIME_KEYS.production,
    SOCKET_IO_AUTH_KEY: SOCKET_KEYS.production,
  },
  supportAws: {
    ENV: EnvironmentName.supportAws,
    ...STORES.preproduction,
    COGNITO_POOL_ID: POOLS.preproduction,
    PUSHER_APP_KEY: REALTIME_KEYS.shared,
    SOCKET_IO_AUTH_KEY: SOCKET_KEYS.preproductionAws,
  },
  supportAzure: {
    ENV: EnvironmentName.supportAzure,
    isOvh: true,
    ...STORES.preproduction,
    COGNITO_POOL_ID: POOLS.preproduction,
    PUSHER_APP_KEY: REALTIME_KEYS.shared,
    SOCKET_IO_AUTH_KEY: SOCKET_KEYS.none,
  },
};

/** A middleware on the development machine itself listens on a port of its own. */
function getLocalMiddleware({ protocol, hostname }: URL): string {
  const port = isEndToEndTest() ? getArg('TARVION_E2E_TEST_PORT', '3002') : '1080';
  return `${protocol}//${hostname}:${port}/mw`;
}

function buildSettings(name: RecordName): EnvSettings {
  const { isOvh, timePath, ...own } = RECORDS[name];
  const platform = new URL(buildValues.platformUrl);
  const defaultPort = platform.protocol === 'https:' ? '443' : '80';
  return {
    MW_URL: name === 'local' ? getLocalMiddleware(platform) : `${platform.origin}${isOvh ? '/mw-ovh' : '/mw'}`,
    FRONT_DOMAIN: platform.host,
    CDN_DOMAIN: platform.host,
    APP_NAME: 'pellmar-app',
    ...(timePath && { SQS_TIME_URL: platform.origin + timePath }),
    COGNITO_REGION: 'eu-west-1',
    SOCKET_IO_HOST: `${platform.protocol}//${platform.hostname}`,
    SOCKET_IO_PORT: platform.port || defaultPort,
    TGGL_CLIENT_URL: `${platform.origin}/flags`,
    ...own,
    ...buildValues.environments[name],
  };
}

/** The record of each environment; production has one for each server family. */
const RECORD_NAMES: Record<string, RecordName | undefined> = {
  [EnvironmentName.local]: 'local',
  [EnvironmentName.dockwell]: 'preproductionAws',
  [EnvironmentName.preproductionAws]: 'preproductionAws',
  [EnvironmentName.preproductionAzure]: 'preproductionAzure',
  [EnvironmentName.preproductionCustomer]: 'preproductionCustomer',
  [EnvironmentName.supportAws]: 'supportAws',
  [EnvironmentName.supportAzure]: 'supportAzure',
};

/** Any other name than those of the list means production. */
export function getEnvSettings(ENV?: string | null, server: string = WhiteLabelConfig.app.server): EnvSettings {
  const name = RECORD_NAMES[ENV ?? ''] ?? (server === 'ovh' ? 'productionOvh' : 'productionAws');
  const settings = buildSettings(name);
  return ENV === EnvironmentName.dockwell ? { ...settings, ENV } : settings;
}

const getReviewApp = (label: string, number?: number | null): string =>
  number ? `https://${label}${number}.${buildValues.reviewAppDomain}` : '';

export const getDockwellMWURL = (number?: number | null): string => getReviewApp('mw-reviewapp-', number);
export const getDockwellFrontURL = (number?: number | null): string => getReviewApp('reviewapp-', number);

const { aws, azure } = MiddlewareCloudType;

const ENVIRONMENTS_BY_CODE: Record<string, Record<string, string | undefined> | undefined> = {
  [MiddlewareEnv.preprod]: { [aws]: EnvironmentName.preproductionAws, [azure]: EnvironmentName.preproductionAzure },
  [MiddlewareEnv.preprodCustomer]: {
    [aws]: EnvironmentName.preproductionCustomer,
    [azure]: EnvironmentName.preproductionCustomer,
  },
  [MiddlewareEnv.dev]: { [aws]: EnvironmentName.local, [azure]: EnvironmentName.local },
  [MiddlewareEnv.support]: { [aws]: EnvironmentName.supportAws, [azure]: EnvironmentName.supportAzure },
};

/** The environment that a login link or a QR code names by its codes. */
export const mapMiddlewareEnvName = (cloudType: string, middlewareEnv: string): string =>
  ENVIRONMENTS_BY_CODE[middlewareEnv]?.[cloudType] ?? EnvironmentName.production;
