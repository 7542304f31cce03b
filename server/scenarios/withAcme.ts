import { standard } from './standard';
import type { Company, DemoData } from './types';

/** The companies of "standard", with another "acme". */
export const withAcme = (change: (acme: Company) => Company): DemoData => ({
  companies: standard().companies.map((company) => (company.subdomain === 'acme' ? change(company) : company)),
});
