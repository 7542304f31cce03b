import { createCourse } from '../createCourse';
import { about } from './categories';

/** Packages, and tools of others. */
export const CRANES = createCourse({
  id: 171,
  title: 'Crane signals',
  type: 'elearning',
  ...about('tools'),
  description: '<p>What hands and radio tell the cabin.</p>',
  duration: 30,
  modules: [
    {
      title: 'From the ground',
      steps: [
        { title: 'Hand signals', kind: 'scorm', uploadType: 'upload', package: 'hand-signals' },
        { title: 'Radio words', kind: 'scorm', uploadType: 'upload', package: 'radio-words' },
      ],
    },
    {
      title: 'From the cabin',
      steps: [
        { title: 'Load chart', kind: 'h5p', content: { ltiType: 'STEP_H5P', launch_url: '/tool/load-chart' } },
        { title: 'Weather desk', kind: 'LtiProvider', content: { ltiType: 'demo', launch_url: '/tool/weather-desk' } },
        {
          title: 'Shift planner',
          kind: 'lti_external_tool',
          content: { launchContainer: 'window', launch_url: '/tool/shift-planner' },
        },
        {
          title: 'Checklists',
          kind: 'lti_external_tool',
          content: { launchContainer: 'iframe', launch_url: '/tool/checklists' },
        },
      ],
    },
  ],
});
