import type { Company } from '../types';
import { COURSES } from './courses';
import { SETTINGS } from './settings';
import { SIGN_UP_FIELDS } from './signUpFields';
import { LEARNER } from './users';

/** Has every module and its own look. */
export const ACME: Company = {
  subdomain: 'acme',
  name: 'Acme',
  id: '42',
  family: 'aws',
  loginMethods: ['normal'],
  settings: {
    ...SETTINGS,
    privacy_policy: { activated: true, page_link: 'https://acme.example/privacy', dpo_email: 'privacy@acme.example' },
  },
  customization: {
    activated: true,
    activate_catalog: true,
    activate_community: true,
    activate_sprint: true,
    activate_gradient: true,
    activate_custom_background: true,
    activate_custom_title: true,
    activate_custom_dashboard_image: true,
    activate_help_popup: true,
    primary_color: '#00AA55',
    font: 'quicksand',
    logo_url: '/pictures/acme/logo.png',
    custom_title: 'Welcome to the Acme academy',
    custom_message: 'Sign in with the name and password of your Acme account.',
    button_title: 'About Acme',
    button_url: 'https://acme.example/about',
    custom_help_message: 'Ask your manager for an account, or write to academy@acme.example.',
    custom_background_type: 'image',
    login_font_color: '#0B3D2E',
    login_background_color: '#E3F6EC',
    login_image_url: '/pictures/acme/login.png',
    custom_dashboard_image_mobile_url: '/pictures/acme/dashboard-mobile.png',
    custom_dashboard_image_tablet_url: '/pictures/acme/dashboard-tablet.png',
    default_custom_dashboard_url: '/pictures/acme/dashboard.png',
  },
  signUpFields: SIGN_UP_FIELDS,
  courses: COURSES,
  users: [{ ...LEARNER, favorites: [12, 13] }],
};
