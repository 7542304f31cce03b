import { createValue, useValue } from '@/utils/value';

interface Holder {
  subdomain: string | null;
  id_company: number | string | null;
  allowed_auths: string[];
  front_url: string | null;
  server: string | null;
  partnerId: number | string | null;
  /** One call is fetching new tokens; the others wait for it. */
  is_token_refreshing: boolean;
  is_company_infos_fetching: boolean;
}

const NO_COMPANY = {
  subdomain: null,
  id_company: null,
  allowed_auths: [],
  front_url: null,
  server: null,
  partnerId: null,
};

const company: Holder = {
  ...NO_COMPANY,
  is_token_refreshing: false,
  is_company_infos_fetching: false,
};

/** A new record at every change. */
const followed = createValue({ ...company });

/**
 * The company that somebody is about to sign in to, as far as it is known before the store knows it.
 * Nothing saves it. Views read it through `useUser`; a memoised selector has to be given its values.
 */
export const User = new Proxy(company, {
  set(_, name, content) {
    const isSet = Reflect.set(company, name, content);
    followed.set({ ...company });
    return isSet;
  },
});

export const forgetCompany = (): void => void Object.assign(User, NO_COMPANY);

/** The same for views, which are drawn again when it changes. */
export const useUser = (): Readonly<Holder> => useValue(followed);
