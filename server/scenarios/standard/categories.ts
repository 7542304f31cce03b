import type { Category, Course } from '../types';

export const pictureOf = (picture: string): string => `/pictures/acme/course-${picture}.png`;

const category = (
  id: number,
  title: string,
  picture: string,
  ...children: [id: number, title: string][]
): Category => ({
  id,
  title,
  image: pictureOf(picture),
  children: children.map(([childId, childTitle]) => ({ id: childId, title: childTitle, image: null, children: [] })),
});

export const CATEGORIES: Category[] = [
  category(1, 'Health', 'first-aid', [11, 'Helping others'], [12, 'Preventing accidents']),
  category(2, 'Words', 'talk', [21, 'Speaking'], [22, 'Other languages']),
  category(3, 'Office', 'computer', [31, 'Programs'], [32, 'Numbers']),
  category(4, 'Leading', 'team'),
  category(5, 'Crafts', 'tools'),
  category(6, 'Around Acme', 'workshop'),
];

/** A course shows a picture of what it is about. */
const SUBJECTS: Record<string, number[]> = {
  'first-aid': [1, 11],
  safety: [1, 12],
  talk: [2, 21],
  world: [2, 22],
  computer: [3, 31],
  numbers: [3, 32],
  team: [4],
  tools: [5],
  workshop: [6],
};

export const about = (picture: string | null): Pick<Course, 'image' | 'categories'> => ({
  image: picture && pictureOf(picture),
  categories: SUBJECTS[picture ?? ''] ?? [],
});
