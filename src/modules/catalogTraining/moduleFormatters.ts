import { t } from '@/i18n/i18n';
import { MODULES_TYPES } from '@/modules/catalog/constants';
import { formatDates, getModuleIllustration, getPhysicalModuleType } from '@/modules/catalog/moduleKinds';
import type {
  CatalogModuleRecord,
  CatalogModuleSessionRecord,
  CatalogSessionRecord,
  CatalogTrainingRecord,
} from '@/modules/catalog/types';
import { formatEventLocation } from '@/modules/sessions/formatters';
import { getStepTypeName } from '@/modules/steps/kinds';
import { getStepIllustration } from '@/modules/steps/pictures';
import { objectIntoArray } from '@/utils/records';
import { TimeHelper } from '@/utils/TimeHelper';
import { getLanguageName } from './formatters';
import type {
  ModuleSession,
  OnlineModule,
  PhysicalModule,
  RegistrationData,
  SessionGroup,
  TrainingModules,
} from './types';

// How a course is built, and when its sessions are.

const formatPlace = (session: CatalogModuleSessionRecord | CatalogSessionRecord) => ({
  id: session.id,
  location: formatEventLocation(session.location, session.room),
  seats: `${session.nbSessionsubscription ?? 0}/${session.seats ?? 0}`,
  language: session.language ? getLanguageName(session.language) : null,
  virtual: session.isVirtual ? t('virtual_classroom') : null,
});

const formatSession = (session: CatalogModuleSessionRecord): ModuleSession => ({
  ...formatPlace(session),
  date: TimeHelper.formatSessionDate(session.startDate, session.endDate),
  duration: session.duration ? TimeHelper.clockFormatTime(session.duration) : null,
});

const formatModule = ({ id, title, type, physicalType, description }: CatalogModuleRecord) => ({
  id,
  title,
  imageSource: getModuleIllustration(type, physicalType ?? undefined),
  description,
});

function countSessions(nb: number): string {
  if (nb === 0) return t('no_planned_classroom_session');
  // The text for several has no singular.
  return nb === 1 ? t('sessions_planned', { count: 1 }) : t('nb_planned_classroom_sessions', { nb });
}

function formatPhysicalModule(module: CatalogModuleRecord): PhysicalModule {
  const sessions = (module.sessions ?? []).map(formatSession);
  return { ...formatModule(module), type: MODULES_TYPES.PHYSICAL, subtitle: countSessions(sessions.length), sessions };
}

/** Kinds of steps that the app cannot show are left out. */
const formatOnlineModule = (module: CatalogModuleRecord): OnlineModule => ({
  ...formatModule(module),
  type: MODULES_TYPES.ONLINE,
  steps: Object.entries(module.steps ?? {}).flatMap(([type, number]) => {
    const [name, imageSource] = [getStepTypeName(type), getStepIllustration(type)];
    return name && imageSource && Number.isInteger(number) ? [{ type, name, imageSource, number }] : [];
  }),
});

export const formatSessionGroupRows = ({ sessionGroups = {} }: CatalogTrainingRecord): SessionGroup[] =>
  objectIntoArray(sessionGroups)
    .map((group) => ({
      ...group,
      sessions: objectIntoArray(group.sessions).map((session) => ({ ...session, title: session.moduleTitle })),
    }))
    .filter(({ sessions }) => sessions.length > 0);

export function formatModules(training: CatalogTrainingRecord | undefined, hasSessionGroups: boolean): TrainingModules {
  const modules = (training?.modules ?? []).flatMap((module): TrainingModules['modules'] => {
    if (module.type === MODULES_TYPES.PHYSICAL) return [formatPhysicalModule(module)];
    return module.type === MODULES_TYPES.ONLINE ? [formatOnlineModule(module)] : [];
  });
  return {
    modules,
    modulesSessionGroupViewMode: {
      physical: modules.filter((module) => module.type === MODULES_TYPES.PHYSICAL),
      online: modules.filter((module) => module.type === MODULES_TYPES.ONLINE),
      sessionGroups: training?.modules && hasSessionGroups ? formatSessionGroupRows(training) : [],
    },
  };
}

// What the registration offers.

export const formatTrainingSessionRows = ({
  trainingSessions = [],
}: CatalogTrainingRecord): RegistrationData['trainingSessions'] =>
  trainingSessions.map(({ id, startDate, endDate }) => ({ id, date: formatDates(startDate, endDate) }));

export const formatPhysicalSessionRows = ({
  modules = [],
  upComingSessions = {},
}: CatalogTrainingRecord): RegistrationData['physicalSessions'] =>
  modules
    .filter(({ type }) => type === MODULES_TYPES.PHYSICAL)
    .map(({ id, title, type }) => {
      const sessions = upComingSessions[id] ?? [];
      const virtualSessions = sessions.filter(({ isVirtual }) => isVirtual).length;
      const physicalType = getPhysicalModuleType(virtualSessions, sessions.length - virtualSessions);
      return {
        id,
        title,
        imageSource: getModuleIllustration(type, physicalType),
        sessions: sessions.map((session) => ({
          ...formatPlace(session),
          date: formatDates(session.startDate ?? '', session.endDate ?? ''),
          hasAvailableSeats: (session.nbSessionsubscription ?? 0) < (session.seats ?? 0),
        })),
      };
    });
