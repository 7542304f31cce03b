import type { Course, Module, Step } from './types';

type StepPlan = Pick<Step, 'title'> & Partial<Omit<Step, 'id'>>;

interface ModulePlan extends Partial<Pick<Module, 'isClassroom' | 'opensIn'>> {
  title: string;
  /** In their order, unless they name their positions. */
  steps?: StepPlan[];
}

type Plan = Pick<Course, 'id' | 'title' | 'type'> & Partial<Omit<Course, 'modules'>> & { modules?: ModulePlan[] };

const stepsOf = (modules: ModulePlan[]): StepPlan[] => modules.flatMap(({ steps = [] }) => steps);

/** The ids of its modules, and those of its steps, are the course's own with a digit behind it. */
export const createCourse = ({ modules = [], ...course }: Plan): Course => ({
  image: null,
  isOffered: false,
  isNew: false,
  recommended: false,
  duration: null,
  categories: [],
  keywords: [],
  skills: [],
  groups: [],
  sessions: [],
  price: 0,
  description: '',
  objective: '',
  isSequential: false,
  designers: [],
  external: null,
  certificate: null,
  boostQuestions: [],
  ranking: { rankingType: 'subscription_progress', ranking: [] },
  ...course,
  modules: modules.map(({ title, isClassroom = false, opensIn, steps = [] }, index) => {
    const firstId = course.id * 10 + stepsOf(modules.slice(0, index)).length;
    return {
      id: course.id * 10 + index + 1,
      title,
      position: index + 1,
      isClassroom,
      ...(opensIn !== undefined && { opensIn }),
      steps: steps.map((step, place) => {
        const position = step.position ?? place + 1;
        return { kind: 'text', uploadType: null, ...step, id: firstId + position, position };
      }),
    };
  }),
});
