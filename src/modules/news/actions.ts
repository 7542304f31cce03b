/*
 * Two of these actions ask for the news and carry nothing; the third brings the formatted records
 * that the reducer keeps.
 */
import { createAction } from '@reduxjs/toolkit';
import type { NewsRecord } from './types';

export const fetchNews = createAction('@tarvion/news/FETCH');

export const refreshNews = createAction('@tarvion/news/REFRESH');

export const storeNews = createAction('@tarvion/news/STORE', (news: NewsRecord[]) => ({ payload: { news } }));
