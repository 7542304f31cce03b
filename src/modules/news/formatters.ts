/*
 * Turns the items of an answer into records, one for one and in the same order, and hands each
 * picture address that is not empty to the cache on the way.
 */
import { cacheImage } from '@/platform/pictures';
import type { NewsAnswer } from './answers';
import type { NewsRecord } from './types';

function formatItem({ url, title, description, img }: NewsAnswer): NewsRecord {
  if (img) cacheImage(img);
  return { link: url, title, description, image: img, type: 'news' };
}

export const formatNews = (answer: NewsAnswer[]): NewsRecord[] => answer.map(formatItem);
