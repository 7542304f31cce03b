import type { CatalogFilterOptions } from '@/modules/catalog/answers';
import type { MobileSubject } from '../apis';
import { sessionsOf } from '../catalogFilters';
import { frontUrlOf } from '../frontUrl';
import type { Category } from '../scenarios/types';
import { listTrainingTypes } from '../userTexts';
import { offeredBy, toVisitor } from './catalog';

const toOption = ({ id, title }: { id: number; title: string }) => ({ value: id, label: title });

/** What the lists of the catalogue can be filtered by. */
export const catalogOptions: MobileSubject = (scope, { callerOf }) => {
  scope.get('/catalog/filter-options', async (request): Promise<CatalogFilterOptions> => {
    const { company, user } = toVisitor(callerOf(request));
    const offered = offeredBy(company);
    const frontUrl = frontUrlOf(company, request);
    const toCategory = ({ id, title, image }: Category) => ({ id, name: title, logoUrl: image && frontUrl + image });
    const { keywords, skills, languages, groups } = company.labels;
    return {
      showCertificateCheckbox: offered.some(({ certificate }) => certificate),
      availableCategories: company.categories.map((category) => ({
        category: toCategory(category),
        subCategories: category.children.map((child) => ({
          category: toCategory(child),
          countTrainings: offered.filter(({ categories }) => categories.includes(child.id)).length,
        })),
      })),
      trainingTypes: listTrainingTypes(user),
      keywords: keywords.map(toOption),
      skills: skills.map(toOption),
      locations: [...new Set(offered.flatMap(sessionsOf).flatMap(({ location }) => location || []))].map(
        (location) => ({ value: location, label: location }),
      ),
      languages: languages.map(toOption),
      groups: groups.map((group) => ({ ...toOption(group), image: group.image && frontUrl + group.image })),
      priceRange: { min: 0, max: Math.max(0, ...offered.map(({ price }) => Number(price))) },
    };
  });
};
