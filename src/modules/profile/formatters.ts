/*
 * Translates between the platform's profile answers and the shapes that the app keeps, in both
 * directions. On the way in, `formatProfile` and `formatUserCustomFields` rename fields and settle
 * what null or a missing value becomes. On the way out, `formatUserToMiddleware` joins the
 * standard texts with the company's fields, which `formatCustomFieldsToMiddleware` puts under the
 * names the form expects. After a save, `formatUpdatedUser` combines the answer with the submitted
 * form. The functions keep no state, but `formatProfile` also starts the caching of pictures.
 */
import type { Counters } from '@/modules/actionHistory/types';
import { type CustomFieldAnswer, formatCustomFields } from '@/modules/settings/formatters';
import type { CustomFields } from '@/modules/settings/types';
import { cacheImage } from '@/platform/pictures';
import type { DateValue } from '@/utils/clockTime';
import { GlobalDateFormats, TimeHelper } from '@/utils/TimeHelper';
import type { WithGaps } from '@/utils/withGaps';
import type { UpdatedUserAnswer } from './answers';
import type {
  Analytics,
  CookiePreferences,
  ObjectiveCounts,
  Profile,
  Statistics,
  UpdatedUser,
  UserCustomFields,
  UserForm,
} from './types';
import { pickCompanyFields, pickUserFields, readUserTexts } from './userFields';

export interface ProfileAnswer
  extends WithGaps<
    Pick<
      Profile,
      'certificates' | 'groups' | 'roles' | 'firstAccess' | 'hasTrainingsToBoost' | 'companyWantsToUsePdfJS'
    >
  > {
  /**
   * The one part that must be present: `cachePictures` and `formatUser` both read from it without
   * a check. Its picture arrives as `imgUrl` and is kept as `img`.
   */
  user: WithGaps<Omit<Profile, 'img'>> & { imgUrl?: string | null };
  statistics?: WithGaps<Statistics> | null;
  objectives?: WithGaps<ObjectiveCounts> | null;
  documents?: { nbTotal?: number | null } | null;
  timezones?: string[] | null;
  analytics?: Analytics | null;
  /** A list while the user has not answered. */
  userCookiesPreferences?: CookiePreferences | never[] | null;
  notificationsCount?: number | null;
  /** Of the information tab. */
  notificationsInfoCount?: number | null;
  actionshistory?: Counters | null;
  /** The server family that the account lives on. */
  appType?: string | null;
}

function cachePictures({ user, certificates, groups }: ProfileAnswer): void {
  // Missing or null lists count as empty, and entries without a picture address are skipped.
  for (const { imgUrl } of [user, ...(certificates ?? []), ...(groups ?? [])]) {
    if (imgUrl) cacheImage(imgUrl);
  }
}

/**
 * The counts stay under the platform's names and some are repeated under the app's:
 * `nbNotStartedTrainings: 4` also gives `trainingsNotStartedCount: 4`. The spread comes first so
 * that a null `nbTotalPaths` is replaced by 0.
 */
const formatStatistics = (counts: WithGaps<Statistics>): Statistics => ({
  ...counts,
  trainingsNotStartedCount: counts.nbNotStartedTrainings ?? 0,
  pendingEvaluationsCount: counts.nbPendingEvaluations ?? 0,
  nbTotalPaths: counts.nbTotalPaths ?? 0,
});

const formatObjectives = (counts: WithGaps<ObjectiveCounts>): ObjectiveCounts => ({
  nbNotStarted: counts.nbNotStarted || 0,
  nbOngoing: counts.nbOngoing || 0,
  nbFinished: counts.nbFinished || 0,
  nbTotal: counts.nbTotal || 0,
});

/**
 * The explicit fields follow the spread and so win over anything `pickUserFields` returns under
 * the same name. Null names become undefined, while `id`, `partnerId`, `idrole` and
 * `domoscioStudentId` pass through as they came.
 */
const formatUser = ({ imgUrl, ...user }: ProfileAnswer['user']): Profile => ({
  ...pickUserFields(user),
  id: user.id,
  partnerId: user.partnerId,
  displayName: user.displayName ?? undefined,
  username: user.username ?? undefined,
  img: imgUrl,
  idrole: user.idrole,
  roleName: user.roleName ?? undefined,
  roleNewName: user.roleNewName ?? undefined,
  domoscioStudentId: user.domoscioStudentId,
});

/** The profile, and what other features keep of the same answer. */
export function formatProfile(answer: ProfileAnswer) {
  cachePictures(answer);
  const { statistics, objectives, documents, userCookiesPreferences } = answer;
  return {
    ...formatUser(answer.user),
    certificates: answer.certificates,
    groups: answer.groups,
    statistics: statistics ? formatStatistics(statistics) : null,
    roles: answer.roles,
    objectives: objectives ? formatObjectives(objectives) : null,
    documents: documents ? { nbTotal: documents.nbTotal || 0 } : null,
    timeZones: answer.timezones ?? undefined,
    firstAccess: answer.firstAccess ?? undefined,
    analytics: answer.analytics,
    hasTrainingsToBoost: answer.hasTrainingsToBoost ?? undefined,
    companyWantsToUsePdfJS: answer.companyWantsToUsePdfJS ?? undefined,
    userCookiesPreferences: Array.isArray(userCookiesPreferences) ? null : userCookiesPreferences,
    notificationsCount: answer.notificationsCount ?? 0,
    notificationsInfoCount: answer.notificationsInfoCount ?? 0,
    actionshistory: answer.actionshistory,
    appType: answer.appType,
  };
}

export interface UserCustomFieldAnswer extends CustomFieldAnswer {
  selectedValue?: string | null;
}

export function formatUserCustomFields(list?: UserCustomFieldAnswer[] | null): UserCustomFields {
  // No fields give an empty list instead of a record; `Object.entries` yields nothing for either.
  if (!list?.length) return [];
  // Should an id occur twice, the later answer wins.
  const values = Object.fromEntries(list.map(({ customfieldId, selectedValue }) => [customfieldId, selectedValue]));
  return Object.fromEntries(
    Object.entries(formatCustomFields(list)).map(([id, field]) => [
      id,
      { ...field, valueSelected: values[id] ?? undefined },
    ]),
  );
}

/** The form that takes the answers to custom fields, by the fields' ids. */
export function formatCustomFieldsToMiddleware(
  definitions: CustomFields | undefined,
  values: Record<string, DateValue>,
): Record<string, DateValue> {
  // Keys are strings here, as they are in `values`, so the lookups below match without conversion.
  const types = new Map(Object.entries(definitions ?? {}).map(([id, { type }]) => [id, type]));
  const toEntries = ([id, value]: [string, DateValue]): [string, DateValue][] => {
    const name = `customfield-${id}`;
    if (types.get(id) === 'text_dropdown') return [[`${name}-text_dropdown`, value]];
    // A field without a definition has no type and also ends up here, under its plain name.
    if (types.get(id) !== 'date') return [[name, value]];

    // A date is sent under two names with the same text: 5 March 2024 in field 7 fills both
    // `customfielddate-7` and `customfield-7` with `2024-03-05 00:00:00`. An empty date sends both
    // names with an empty text.
    const date = TimeHelper.formatDate(value, GlobalDateFormats.mysql);
    return [
      [`customfielddate-${id}`, date],
      [name, date],
    ];
  };
  // Flattened because one answer can become two entries.
  return Object.fromEntries(Object.entries(values).flatMap(toEntries));
}

/** Every field is sent, be it empty: only those of the company may be missing, and then they stay as they are. */
export function formatUserToMiddleware(form: UserForm, definitions: CustomFields | undefined): Record<string, string> {
  const fields = { ...readUserTexts(form), ...formatCustomFieldsToMiddleware(definitions, pickCompanyFields(form)) };
  // Null and undefined become an empty text, whereas 0 or false would be written out.
  return Object.fromEntries(Object.entries(fields).map(([name, value]) => [name, String(value ?? '')]));
}

/** A date is kept by the digits that the user has chosen: as a moment it could slip to another day. */
const toKeptValue = (value: DateValue): DateValue =>
  value instanceof Date ? TimeHelper.formatDate(value, GlobalDateFormats.mysql) : value;

/** What has been saved. The platform answers without the company's own fields. */
export function formatUpdatedUser(answer: UpdatedUserAnswer, form: UserForm): UpdatedUser {
  // The answer's texts come after the company's values from the form, so what the platform
  // returned wins if a name occurs in both.
  return {
    ...Object.fromEntries(Object.entries(pickCompanyFields(form)).map(([id, value]) => [id, toKeptValue(value)])),
    ...readUserTexts(answer),
    displayName: `${answer.firstname ?? ''} ${answer.lastname ?? ''}`,
  };
}
