import type { Course, CourseSession, Module, Registration, Step } from './types';

type StepPlan = Pick<Step, 'title'> & Partial<Omit<Step, 'id'>>;
type SessionPlan = Pick<CourseSession, 'language' | 'startsIn'> & Partial<Omit<CourseSession, 'id'>>;

export interface ModulePlan
  extends Partial<Pick<Module, 'description' | 'isClassroom' | 'leaders' | 'documents' | 'opensIn'>> {
  title: string;
  /** In their order, unless they name their positions. */
  steps?: StepPlan[];
  sessions?: SessionPlan[];
}

export type Plan = Pick<Course, 'id' | 'title' | 'type'> &
  Partial<Omit<Course, 'modules' | 'registration'>> & {
    modules?: ModulePlan[];
    registration?: Partial<Registration>;
  };

const stepsOf = (modules: ModulePlan[]): StepPlan[] => modules.flatMap(({ steps = [] }) => steps);

/**
 * The ids of its modules, and those of its steps, are the course's own with a digit behind it. So are those of the
 * sessions, by their module.
 */
export const createCourse = ({ modules = [], registration, ...course }: Plan): Course => ({
  image: null,
  isOffered: false,
  isNew: false,
  recommended: false,
  duration: null,
  categories: [],
  keywords: [],
  skills: [],
  groups: [],
  price: null,
  description: '',
  objective: '',
  isSequential: false,
  designers: [],
  external: null,
  certificate: null,
  boostQuestions: [],
  ranking: { rankingType: 'subscription_progress', ranking: [] },
  presentation: {},
  reviews: [],
  ...course,
  registration: { isOpen: true, needsApproval: false, requires: [], periods: [], groups: [], ...registration },
  modules: modules.map(({ steps = [], sessions = [], ...module }, index) => {
    const id = course.id * 10 + index + 1;
    const firstId = course.id * 10 + stepsOf(modules.slice(0, index)).length;
    return {
      description: '',
      isClassroom: false,
      ...module,
      id,
      position: index + 1,
      sessions: sessions.map((session, place) => ({
        location: '',
        room: '',
        startsAt: '09:00',
        minutes: 420,
        state: 'validated',
        seats: 12,
        seatsTaken: 0,
        ...session,
        id: id * 10 + place + 1,
      })),
      steps: steps.map((step, place) => {
        const position = step.position ?? place + 1;
        return { kind: 'text', uploadType: null, ...step, id: firstId + position, position };
      }),
    };
  }),
});
