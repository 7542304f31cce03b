export type { UpdatedUserAnswer } from './userFields';
