import type { RecipientAnswer } from '@/modules/catalog/answers';
import type { MobileSubject } from '../apis';
import { frontUrlOf } from '../frontUrl';
import { refusal } from '../platform';
import type { User } from '../scenarios/types';
import type { Caller } from '../sessions';
import { findOffered } from './catalog';

interface SharedCourse {
  subject: string;
  content: string;
  trainingId: number;
  /** Ids of users. */
  recipients: number[];
}

const SHARED_COURSE = {
  type: 'object',
  required: ['subject', 'content', 'trainingId', 'recipients'],
  additionalProperties: false,
  properties: {
    subject: { type: 'string' },
    content: { type: 'string' },
    trainingId: { type: 'integer' },
    recipients: { type: 'array', items: { type: 'integer' } },
  },
};

const colleaguesOf = ({ company, user }: Caller): User[] => company.users.filter((other) => other !== user);

/** Somebody tells colleagues of a course. */
export const catalogSharing: MobileSubject = (scope, { callerOf }, platform) => {
  scope.get(
    '/users/recipients',
    async (request): Promise<RecipientAnswer[]> =>
      colleaguesOf(callerOf(request)).map(({ id, profile }) => ({
        value: id,
        label: `${profile.firstname} ${profile.lastname}`,
      })),
  );

  scope.post<{ Body: SharedCourse }>(
    '/training/catalog/share-training-by-email',
    { schema: { body: SHARED_COURSE } },
    async (request, reply) => {
      const caller = callerOf(request);
      const { company } = caller;
      const { subject, content, trainingId, recipients } = request.body;
      const link = `${frontUrlOf(company, request)}/catalog/training/${findOffered(company, trainingId).id}`;
      const colleagues = colleaguesOf(caller).filter(({ id }) => recipients.includes(id));
      if (colleagues.length < new Set(recipients).size) throw refusal(400, 'Not all recipients are known');

      const { mails } = platform.state;
      for (const { profile } of colleagues) {
        mails.push({ to: profile.email, company: company.subdomain, subject, text: content, link });
      }
      return reply.code(204).send();
    },
  );
};
