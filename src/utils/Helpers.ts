import { toFormData } from './formData';
import { merge, mergeCustomizer } from './merge';
import { toPair } from './query';
import { entriesOf, isObject } from './records';

/** "?ids[]=1&ids[]=2&q=a b": nothing is encoded. */
function objectToQueryParams(params: object): string {
  const pairs = entriesOf(params).flatMap(([name, value]) =>
    Array.isArray(value) ? value.map((element) => `${name}[]=${element}`) : `${name}=${value}`,
  );
  return pairs.length > 0 ? `?${pairs.join('&')}` : '';
}

/** "ids[]=1&ids[]=2&q=a%20b": absent values are left out, nested records are not told apart. */
function objectToQueryString(params: object): string {
  return entriesOf(params)
    .filter(([, value]) => value !== null && value !== undefined)
    .flatMap(([name, value]) => {
      const encodedName = encodeURIComponent(name);
      if (Array.isArray(value)) return value.map((element) => toPair(`${encodedName}[]`, element));
      return isObject(value) ? objectToQueryString(value) : toPair(encodedName, value);
    })
    .join('&');
}

/** Its query texts differ from those of `objectToQueryString` in ./query: each server reads its own form. */
export const Helpers = { toFormData, merge, mergeCustomizer, objectToQueryParams, objectToQueryString };
