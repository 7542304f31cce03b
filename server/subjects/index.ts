import { type MiddlewareSubject, type MobileSubject, middleware, mobileApi } from '../apis';
import type { Subject } from '../platform';
import { account } from './account';
import { accountChanges } from './accountChanges';
import { accountPages } from './accountPages';
import { actionHistory } from './actionHistory';
import { address } from './address';
import { attendance } from './attendance';
import { boosts } from './boosts';
import { box } from './box';
import { catalog } from './catalog';
import { catalogOptions } from './catalogOptions';
import { catalogSharing } from './catalogSharing';
import { catalogTraining } from './catalogTraining';
import { certificateAccess, certificates, olderCertificates } from './certificates';
import { classroomSessions } from './classroomSessions';
import { cloud } from './cloud';
import { companies } from './companies';
import { companyLines } from './companyLines';
import { control } from './control';
import { cookiePage } from './cookiePage';
import { cookiePreferences } from './cookiePreferences';
import { courseRegistration } from './courseRegistration';
import { demoDocuments, firstViewer, secondViewer, stepDocument } from './documents';
import { embedScript, embeds } from './embeds';
import { evaluations } from './evaluations';
import { events } from './events';
import { fileSteps } from './fileSteps';
import { films } from './films';
import { flags } from './flags';
import { forms } from './forms';
import { frame } from './frame';
import { headersPage } from './headersPage';
import { homeTrainings } from './homeTrainings';
import { languages } from './languages';
import { legalDocuments } from './legalDocuments';
import { loginCode } from './loginCode';
import { memorisation } from './memorisation';
import { mobileSignIn } from './mobileSignIn';
import { myTrainings } from './myTrainings';
import { news } from './news';
import { notifications } from './notifications';
import { objectives } from './objectives';
import { packages } from './packages';
import { passwords } from './passwords';
import { paths } from './paths';
import { pictures } from './pictures';
import { profile } from './profile';
import { pushDevices } from './pushDevices';
import { quizzes } from './quizzes';
import { recommendations } from './recommendations';
import { registration } from './registration';
import { reports } from './reports';
import { accountRequests, publicationRequests, registrationRequests } from './requestPages';
import { requests } from './requests';
import { resources } from './resources';
import { reviews } from './reviews';
import { scorm } from './scorm';
import { scormPlayer } from './scormPlayer';
import { sentFiles } from './sentFiles';
import { signIn } from './signIn';
import { oauthSignOn, samlSignOn } from './signOn';
import { site } from './site';
import { skills } from './skills';
import { stepComments } from './stepComments';
import { stepContents } from './stepContents';
import { steps } from './steps';
import { talkMenu } from './talkMenu';
import { talkMessages } from './talkMessages';
import { talkPeople } from './talkPeople';
import { talkSharing } from './talkSharing';
import { talks } from './talks';
import { temporaryLinks } from './temporaryLinks';
import { termsPage } from './termsPage';
import { toolLaunch, tools } from './tools';
import { sessionTime, tracking } from './tracking';
import { trainings } from './trainings';
import { upcomingSessions } from './upcomingSessions';
import { uploads } from './uploads';
import { users } from './users';

// A new subject is a file of its own and a line here: in one of the lists, or with a path of its own below them.

const MIDDLEWARE: MiddlewareSubject[] = [
  account,
  accountChanges,
  actionHistory,
  attendance,
  boosts,
  catalogTraining,
  classroomSessions,
  companies,
  companyLines,
  courseRegistration,
  evaluations,
  fileSteps,
  languages,
  news,
  notifications,
  objectives,
  legalDocuments,
  passwords,
  paths,
  profile,
  quizzes,
  registration,
  requests,
  reviews,
  scorm,
  signIn,
  skills,
  stepComments,
  stepContents,
  steps,
  talkMenu,
  talkMessages,
  talkPeople,
  talks,
  tools,
  tracking,
  trainings,
  upcomingSessions,
];

const MOBILE_API: MobileSubject[] = [
  catalog,
  catalogOptions,
  catalogSharing,
  homeTrainings,
  certificateAccess,
  cookiePreferences,
  memorisation,
  mobileSignIn,
  myTrainings,
  packages,
  pushDevices,
  recommendations,
  resources,
  talkSharing,
  uploads,
  users,
];

/** Open to everybody. */
const DEMO: Subject[] = [cookiePage, demoDocuments, films, forms, headersPage, loginCode, temporaryLinks];

/** The path below which each subject answers. */
export const SUBJECTS: Record<string, Subject> = {
  '/CertificateAdministration/viewMobile': olderCertificates,
  '/Information': termsPage,
  '/Mobile/document': stepDocument,
  '/Mobile/scorm': scormPlayer,
  '/SigninOauth/auth': oauthSignOn,
  '/SigninSaml/login': samlSignOn,
  '/account': accountPages,
  '/api-mobile': mobileApi(MOBILE_API),
  '/api-mobile/certificates': certificates,
  '/api-mobile/lti': toolLaunch,
  '/api/iframely': embeds,
  '/box': box,
  '/cloud': cloud,
  '/control': control,
  '/demo': (scope, platform) => {
    for (const subject of DEMO) subject(scope, platform);
  },
  '/embed.js': embedScript,
  '/events': events,
  '/files': sentFiles,
  '/flags': flags,
  '/frame': frame,
  '/gview': firstViewer,
  '/ip': address,
  '/mw': middleware('aws', MIDDLEWARE),
  '/mw-ovh': middleware('ovh', MIDDLEWARE),
  '/ovh': sessionTime('ovh'),
  '/pictures': pictures,
  '/prod': sessionTime('aws'),
  '/reports': reports,
  '/site': site,
  '/trainings/publication': publicationRequests,
  '/trainings/subscriptions': registrationRequests,
  '/users/registrations': accountRequests,
  '/viewerng': secondViewer,
};
