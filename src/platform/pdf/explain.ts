import { getErrorMessage } from '@/utils/errors';

const QUERY = /(\w+:\/\/[^\s"'?#]*)[?#][^\s"']*/g;

/** Why a document cannot be shown. Its address may stand there, without the query: that can hold the session's token. */
export const explain = (error: unknown): string | undefined => getErrorMessage(error).replace(QUERY, '$1') || undefined;
