import { prepareHtmlEngine } from '@/components/richText/html/HtmlEngine';
import { DomoscioProvider } from '@/screens/Domoscio/context/DomoscioProvider';
import { RouteStack } from './RouteStack';
import { lazyRoute, type Route } from './route';
import { screenOptionsFunction } from './screenOptions';

async function loadSession() {
  // A question that is drawn later than its answers would push them down, from under the learner's finger.
  const [screens] = await Promise.all([import('@/screens/Domoscio/sessionScreens'), prepareHtmlEngine()]);
  return screens;
}

const routes: Route[] = [
  lazyRoute('DomoscioLandingPage', () => import('@/screens/Domoscio/landing/LandingPageScreen')),
  lazyRoute('DomoscioLandingPageMemos', () => import('@/screens/Domoscio/landing/DomoscioLandingPageMemos')),
  lazyRoute('DomoscioLandingPageProgress', () => import('@/screens/Domoscio/progress/DomoscioLandingPageProgress')),
  lazyRoute(
    'DomoscioLearningSession',
    async () => ({ Screen: (await loadSession()).LearningSessionScreen }),
    // A swipe would leave an answer that is on its way.
    { gestureEnabled: false },
  ),
  lazyRoute(
    'DomoscioLearningSessionResult',
    async () => ({ Screen: (await loadSession()).LearningSessionResultScreen }),
    // A swipe would lead back into the session that is over.
    { headerShown: false, gestureEnabled: false },
  ),
];

/** The route "Domoscio": the memorisation, whose screens share what they know for as long as the learner is there. */
export const Navigator = () => (
  <DomoscioProvider>
    <RouteStack routes={routes} screenOptions={screenOptionsFunction} />
  </DomoscioProvider>
);
