export const NAVBAR_TOUR = 'navbar';
