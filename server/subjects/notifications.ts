import type { NotificationAnswer, NotificationsAnswer } from '@/modules/notifications/answers';
import type { MiddlewareSubject } from '../apis';
import { completeText, frontUrlOf } from '../frontUrl';
import { notificationsOf, TABS } from '../notifications';
import { COUNT, toPage } from '../paging';
import { refusal } from '../platform';
import type { Notification, User } from '../scenarios/types';

const PAGE = {
  type: 'object',
  additionalProperties: false,
  required: ['size', 'type'],
  properties: { size: COUNT, type: { enum: TABS }, page: { ...COUNT, default: '1' } },
};

interface Page {
  size: string;
  type: (typeof TABS)[number];
  page: string;
}

const toAnswer = (notification: Notification, { id }: User, frontUrl: string): NotificationAnswer => ({
  notificationId: notification.id,
  notificationCreated: notification.date,
  notificationData: completeText(notification.text, frontUrl),
  notificationViewed: notification.readBy.includes(id),
  imageUrl: notification.image ? frontUrl + notification.image : null,
  notificationdefinitionId: notification.definition,
  notificationExtraData: notification.courses ? JSON.stringify({ trainingIds: notification.courses }) : null,
  actionStatus: notification.request?.status ?? null,
});

/** What lies behind the bell. */
export const notifications: MiddlewareSubject = (scope, { callerOf }) => {
  scope.get<{ Querystring: Page }>(
    '/notifications/getAllUserNotificationsForMobile',
    { schema: { querystring: PAGE } },
    async (request): Promise<NotificationsAnswer> => {
      const caller = callerOf(request);
      const { size, type, page } = request.query;
      const { items, pages } = toPage(notificationsOf(caller, type), { page, limit: size });
      const frontUrl = frontUrlOf(caller.company, request);
      return {
        data: items.map((notification) => toAnswer(notification, caller.user, frontUrl)),
        nbPage: pages,
        currentPage: page,
      };
    },
  );

  scope.get<{ Params: { id: string } }>('/notifications/markReadCurrentUser/:id', async (request) => {
    const caller = callerOf(request);
    const own = TABS.flatMap((tab) => notificationsOf(caller, tab));
    const notification = own.find(({ id }) => String(id) === request.params.id);
    if (!notification) throw refusal(404, 'The user has no such notification');
    if (!notification.readBy.includes(caller.user.id)) notification.readBy.push(caller.user.id);
    return {};
  });
};
