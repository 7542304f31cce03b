/** Whether the browser shows the page in another language. It leaves out what stands in frames of their own. */
export type IsPageTranslated = () => boolean;
