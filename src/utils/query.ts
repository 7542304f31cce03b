import { entriesOf, isObject, isReservedKey } from './records';

type Value = string | number;

/** A name such as "filters[level]". */
const GROUPED_NAME = /^([^[]+)\[([^\]]+)\]$/;

export const toPair = (name: string, value: unknown): string => `${name}=${encodeURIComponent(String(value))}`;

/** "ids[0]=1&ids[1]=2&q=a%20b": the form that the mobile API reads. */
export function objectToQueryString(params: object): string {
  const toSegment = ([name, value]: [string, unknown]) => {
    if (!isObject(value)) return toPair(name, value);
    return entriesOf(value)
      .map(([key, element]) => toPair(`${name}[${key}]`, element))
      .join('&');
  };
  return entriesOf(params).map(toSegment).join('&');
}

function toValue(text: string): Value {
  const number = Number(text);
  return Number.isNaN(number) ? text : number;
}

/** What reads as a number becomes one, the empty text too. */
export function parseUrlParams(query: string): Record<string, Value | Record<string, Value>> {
  const params: Record<string, Value | Record<string, Value>> = {};
  for (const [name, text] of new URLSearchParams(query)) {
    const [, group = name, key = ''] = GROUPED_NAME.exec(name) ?? [];
    if (isReservedKey(group) || isReservedKey(key)) continue;
    const former = params[group];
    params[group] = key ? { ...(isObject(former) ? former : {}), [key]: toValue(text) } : toValue(text);
  }
  return params;
}
