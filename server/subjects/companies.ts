import type { MiddlewareSubject } from '../apis';
import { frontUrlOf } from '../frontUrl';
import type { Customization } from '../scenarios/types';

const withFullAddresses = (customization: Customization, frontUrl: string) =>
  Object.fromEntries(
    Object.entries(customization).map(([field, value]) => [
      field,
      typeof value === 'string' && value.startsWith('/') ? frontUrl + value : value,
    ]),
  );

export const companies: MiddlewareSubject = (scope, { callerOf, checkApp, companyOf, findCompany }) => {
  /** What somebody who types a company's name may know of it. */
  scope.get<{ Params: { subdomain: string } }>('/mobiles/getCompanyAuthInfos/:subdomain', async (request) => {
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
      partnerId: null,
      customization: withFullAddresses(company.customization, frontUrl),
    };
  });

  scope.get('/companies/getCompanyInfos', async (request) => {
    const isApp = request.headers.authorization?.startsWith('Basic ');
    const { id, name, subdomain, settings } = isApp ? companyOf(request) : callerOf(request).company;
    return {
      company: { id, name, subdomain },
      infos: { companyId: id },
      plans: {},
      versions: {},
      settings,
      ldaps: {},
    };
  });

  scope.get('/customfields/getCustomfieldsForSignup', async (request) => companyOf(request).signUpFields);
};
