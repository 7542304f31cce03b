import { buildValues } from '@/config/buildValues';
import { fetchWithTimeout } from '@/platform/http';
import { getStore } from '@/store/current';
import { currentEnvSelector } from './selectors';

interface LentKeys {
  AccessKeyId: string;
  SecretKey: string;
  SessionToken: string;
  /** In seconds since 1970. */
  Expiration: number;
}

/** Everybody who has the app gets keys for an hour, without an account. */
async function borrowKeys(region: string, IdentityPoolId: string) {
  const call = async <Answer>(name: string, body: object): Promise<Answer> => {
    const address = buildValues.cloudUrl || `https://cognito-identity.${region}.amazonaws.com`;
    const answer = await fetchWithTimeout(`${address}/`, {
      method: 'POST',
      headers: { 'Content-Type': 'application/x-amz-json-1.1', 'X-Amz-Target': `AWSCognitoIdentityService.${name}` },
      body: JSON.stringify(body),
      withoutOwnHeaders: true,
    });
    if (!answer.ok) throw new Error(`The cloud provider has answered ${name} with ${answer.status}`);
    return answer.json();
  };
  const { IdentityId } = await call<{ IdentityId: string }>('GetId', { IdentityPoolId });
  const { Credentials } = await call<{ Credentials: LentKeys }>('GetCredentialsForIdentity', { IdentityId });
  const { AccessKeyId, SecretKey, SessionToken, Expiration } = Credentials;
  return {
    accessKeyId: AccessKeyId,
    secretAccessKey: SecretKey,
    sessionToken: SessionToken,
    expiration: new Date(Expiration * 1000),
  };
}

/** What the clients of the cloud provider start from. */
export function getAWSInstance() {
  const store = getStore();
  if (!store) throw new Error('There is no environment yet');
  const { COGNITO_REGION: region, COGNITO_POOL_ID } = currentEnvSelector(store.getState());
  return {
    region,
    credentials: () => borrowKeys(region, `${region}:${COGNITO_POOL_ID}`),
    ...(buildValues.cloudUrl && { endpoint: buildValues.cloudUrl }),
  };
}
