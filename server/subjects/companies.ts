import type { MiddlewareSubject } from '../apis';
import { completeRecord, completeText, frontUrlOf } from '../frontUrl';
import type { Company } from '../scenarios/types';

interface Lookup {
  partnerName?: string;
  partnerId?: string;
}

const withFullTerms = ({ tos, ...sections }: Company['settings'], frontUrl: string): Company['settings'] => ({
  ...completeRecord(sections, frontUrl),
  tos: { ...tos, text: completeText(String(tos?.text ?? ''), frontUrl) },
});

/** The organisation that somebody comes from, by its name or its id. */
const findPartner = ({ partners }: Company, { partnerName, partnerId }: Lookup): number | null =>
  Object.entries(partners).find(([name, id]) => name === partnerName || String(id) === partnerId)?.[1] ?? null;

export const companies: MiddlewareSubject = (scope, { callerOf, checkApp, companyOf, findCompany }) => {
  /** What somebody who types a company's name may know of it. */
  scope.get<{ Params: { subdomain: string }; Querystring: Lookup }>(
    '/mobiles/getCompanyAuthInfos/:subdomain',
    async (request) => {
      checkApp(request);
      const company = findCompany(request.params.subdomain);
      if (!company) return { code: 201 };

      const frontUrl = frontUrlOf(company, request);
      return {
        code: 200,
        idcompany: Number(company.id),
        subdomain: company.subdomain,
        message: company.loginMethods,
        front_url: frontUrl,
        partnerId: findPartner(company, request.query),
        customization: completeRecord(company.customization, frontUrl),
      };
    },
  );

  scope.get('/companies/getCompanyInfos', async (request) => {
    const isApp = request.headers.authorization?.startsWith('Basic ');
    const company = isApp ? companyOf(request) : callerOf(request).company;
    const { id, name, subdomain, settings } = company;
    return {
      company: { id, name, subdomain },
      infos: { companyId: id },
      plans: {},
      versions: {},
      settings: withFullTerms(settings, frontUrlOf(company, request)),
      ldaps: {},
    };
  });

  scope.get('/customfields/getCustomfieldsForSignup', async (request) => companyOf(request).signUpFields);
};
