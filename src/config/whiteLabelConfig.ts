import { buildValues } from './buildValues';

/** The edition: which company the app is made for, and what that company shows. */
export const WhiteLabelConfig = {
  app: {
    /** True shows the component playground in place of the app. Only a build of its own has it. */
    playground: Boolean(process.env.EXPO_PUBLIC_PLAYGROUND),
    whiteLabel: buildValues.edition !== 'companies',
    subdomain: buildValues.subdomain,
    /** Server family of a session that names none. */
    server: 'aws',
  },
  ui: {
    colors: { primary: '#E60F7D' },
    defaultFontFamily: 'archivo',
    titleFontFamily: '',
    bodyFontFamily: '',
  },
  modules: {
    mainNav: { displayTitle: true },
    training: {
      displayRegisteredUsersNumber: true,
      displayComments: true,
      displayResultsGroupRankingTab: true,
    },
    trainingPath: { displayRegisteredUsersNumber: true, displayComments: true },
    login: {
      displayQRCodeButton: true,
      displayClassicAuthButton: true,
      displayLoadingOnFormSubmitSSO: false,
    },
    catalog: { displayBanner: true, displayDownloadTrainingProgramButton: true, displayDetails: true },
    profile: { displayLegalDocuments: true },
    settings: { privacyPolicyLink: 'https://learn.palvex.example/privacy', termsOfUseLink: '' },
  },
};
