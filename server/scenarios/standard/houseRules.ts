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
  description: '<p>What holds for everybody in the warehouse.</p>',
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
        embed('Opinions', '/site/opinions'),
        { title: 'Canteen', kind: 'iframe', content: { url: '/site/canteen' } },
        { title: 'Leaflet', kind: 'iframe', content: { url: '/demo/leaflet.pdf' } },
      ],
    },
  ],
});
