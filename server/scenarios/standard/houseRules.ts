import { createCourse } from '../createCourse';
import { about } from './categories';

const embed = (title: string, url: string) =>
  ({ title, kind: 'document', uploadType: 'embed', content: { type: 'embed', url } }) as const;

/** Documents, and pages of other sites. */
export const HOUSE_RULES = createCourse({
  id: 181,
  title: 'House rules',
  type: 'elearning',
  ...about('workshop'),
  duration: 20,
  modules: [
    {
      title: 'In the warehouse',
      steps: [
        {
          title: 'Handbook',
          kind: 'document',
          uploadType: 'upload',
          content: { type: 'upload', boxid: 7001, allowdownload: true, extension: 'docx' },
        },
        embed('Ways out', '/demo/handbook.pdf'),
        embed('Drill', '/demo/player'),
        embed('Opinions', '/demo/page'),
        { title: 'Canteen', kind: 'iframe', content: { url: '/demo/page' } },
        { title: 'Leaflet', kind: 'iframe', content: { url: '/demo/leaflet.pdf' } },
      ],
    },
  ],
});
