/** For a button that shows its text in capitals. Not every language ends it with a mark. */
export const withoutExclamation = (text: string): string => text.replace(/^¡|[!！\s]+$/g, '');
