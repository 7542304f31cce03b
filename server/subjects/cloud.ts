import { randomUUID } from 'node:crypto';
import { refusal, type Subject } from '../platform';
import { createToken } from '../sessions';

interface CloudCall {
  Headers: { 'x-amz-target'?: string; authorization?: string };
  Body: { IdentityPoolId?: string; IdentityId?: string; Action?: string; TopicArn?: string; Message?: string };
}

/** In seconds. */
const LIFETIME = 3600;

const ANSWER = (id: string): string => `<PublishResponse xmlns="http://sns.amazonaws.com/doc/2010-03-31/">
  <PublishResult><MessageId>${id}</MessageId></PublishResult>
  <ResponseMetadata><RequestId>${randomUUID()}</RequestId></ResponseMetadata>
</PublishResponse>`;

/** Two services of a cloud provider: one lends keys to anybody who has the app, the other takes messages for a topic. */
export const cloud: Subject = (scope, platform) => {
  const keys = new Set<string>();

  const lend = (target: string, { IdentityPoolId = '', IdentityId = '' }: CloudCall['Body']): object => {
    const [region] = (IdentityPoolId || IdentityId).split(':');
    if (target.endsWith('.GetId')) return { IdentityId: `${region}:${randomUUID()}` };

    const key = createToken().slice(0, 20).toUpperCase();
    keys.add(key);
    const Expiration = Math.floor(Date.now() / 1000) + LIFETIME;
    const Credentials = { AccessKeyId: key, SecretKey: createToken(), SessionToken: createToken(), Expiration };
    return { IdentityId, Credentials };
  };

  scope.post<CloudCall>('/', async ({ headers, body }, reply) => {
    const target = headers['x-amz-target'];
    if (target) return reply.type('application/x-amz-json-1.1').serializer(JSON.stringify).send(lend(target, body));

    const [, key = ''] = /Credential=(\w+)\//.exec(headers.authorization ?? '') ?? [];
    if (!keys.has(key)) throw refusal(403, 'Nobody was lent this key');
    const { TopicArn = '', Message = '' } = body;
    platform.state.reports.messages.push({ topic: TopicArn, message: Message });
    return reply.type('text/xml').send(ANSWER(randomUUID()));
  });
};
