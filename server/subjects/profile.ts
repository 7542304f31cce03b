import type { MiddlewareSubject } from '../apis';
import { frontUrlOf } from '../frontUrl';
import { refusal } from '../platform';

const QUERY = {
  type: 'object',
  required: ['objectiveTypes[]'],
  properties: {
    'objectiveTypes[]': {
      type: 'array',
      minItems: 4,
      uniqueItems: true,
      items: { enum: ['finished', 'finished_objective', 'timespent_real', 'timespent_eduduration'] },
    },
  },
};

const TIME_ZONES = ['America/Los_Angeles', 'America/New_York', 'Asia/Tokyo', 'Europe/London', 'Europe/Paris', 'UTC'];

const ROLES: Record<string, { idrole: number; roleNewName: string }> = {
  user_company: { idrole: 3, roleNewName: 'learner' },
};

export const profile: MiddlewareSubject = (scope, { callerOf }) => {
  scope.get('/mobiles/getUserProfile', { schema: { querystring: QUERY } }, async (request) => {
    const { company, user } = callerOf(request);
    const { picture, firstAccess, learningPaths, unreadNotifications, fields: _, ...details } = user.profile;
    return {
      user: {
        id: user.id,
        username: user.username,
        displayName: `${details.firstname} ${details.lastname}`,
        ...details,
        imgUrl: picture && frontUrlOf(company, request) + picture,
        partnerId: null,
        roleName: user.role,
        ...ROLES[user.role],
        domoscioStudentId: null,
      },
      certificates: [],
      groups: [],
      statistics: {
        nbNotStartedTrainings: 0,
        nbOnGoingTrainings: 0,
        nbCompletedTrainings: 0,
        nbCompletedTrainingsPath: 0,
        nbPendingEvaluations: 0,
        nbTotalPaths: learningPaths,
      },
      roles: { isLearner: user.role === 'user_company', isAdmin: user.role === 'admin_company' },
      objectives: { nbTotal: 0 },
      documents: { nbTotal: 0 },
      timezones: TIME_ZONES,
      notificationsCount: unreadNotifications.all,
      notificationsInfoCount: unreadNotifications.informations,
      actionshistory: user.actionHistory,
      firstAccess,
      analytics: {
        account: { id: `demo-${company.subdomain}`, subdomain: company.subdomain },
        visitor: { id: `prod-${user.id}` },
      },
      hasTrainingsToBoost: false,
      companyWantsToUsePdfJS: false,
      // Without an answer to the question of cookies this is a list.
      userCookiesPreferences: [],
      appType: company.family,
    };
  });

  scope.get<{ Params: { user: string } }>('/customfields/getCustomfieldsForUserAccount/:user', async (request) => {
    const { company, user } = callerOf(request);
    if (request.params.user !== String(user.id)) throw refusal(403, 'Only of the own user');

    const { fields } = user.profile;
    return {
      customfields: company.accountFields.map((field) => ({ ...field, selectedValue: fields[field.customfieldId] })),
    };
  });
};
