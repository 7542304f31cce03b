import { buildValues } from '@/config/buildValues';

const fromPlatform = (name: string) => `${buildValues.platformUrl}/pictures/acme/${name}.png`;

/** The platform's address is known once a story is shown. */
export const getCoursePicture = () => fromPlatform('course-workshop');
export const getPortrait = () => fromPlatform('portrait');
