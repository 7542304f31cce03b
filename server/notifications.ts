import { now } from './dates';
import type { Course, Notification, User } from './scenarios/types';
import type { Caller } from './sessions';

/** What the platform calls those who decide about others. */
const DECIDING_ROLES = ['admin_company', 'admin_group', 'admin_partner'];

export const mayAnswer = ({ role }: User): boolean => DECIDING_ROLES.includes(role);

export const TABS = ['action', 'info'] as const;
type Tab = (typeof TABS)[number];

/** The newest first. */
export function notificationsOf({ company, user }: Caller, tab: Tab): Notification[] {
  const isInTab = ({ to, request }: Notification) => (tab === 'action' ? request && mayAnswer(user) : to === user.id);
  return company.notifications.filter(isInTab).sort((a, b) => b.date.localeCompare(a.date));
}

/** What is new to the user: behind the bell, and among the informations there. */
export function countNews(caller: Caller) {
  const { notifications, informations } = caller.user.visits;
  const countSince = (visit: string, ...tabs: Tab[]) =>
    tabs.flatMap((tab) => notificationsOf(caller, tab)).filter(({ date }) => date > visit).length;
  return { all: countSince(notifications, ...TABS), informations: countSince(informations, 'info') };
}

const findFreeId = (ids: number[]): number => Math.max(0, ...ids) + 1;

/** Everybody who may decide about it reads that the user would like to follow the course. */
export function askForApproval({ company: { notifications }, user }: Caller, course: Course): void {
  const requestId = findFreeId(notifications.flatMap(({ request }) => request?.id ?? []));
  const { firstname, lastname } = user.profile;
  notifications.push({
    id: findFreeId(notifications.map(({ id }) => id)),
    definition: 25,
    text: `<p>${firstname} ${lastname} asks for <a href="/trainings/subscriptions/${requestId}">${course.title}</a></p>`,
    date: now(),
    readBy: [],
    request: { id: requestId, userId: user.id, courseId: course.id, status: 'none' },
  });
}
