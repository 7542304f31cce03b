/** The tabs of the catalogue's page. */
export const SCREEN_TYPES = { COURSES: 'courses', RESOURCES: 'resources' } as const;
