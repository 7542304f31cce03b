import { type ComponentType, createElement } from 'react';
import { TRLoader } from '@/components/basics/TRLoader/TRLoader';
import { type LateComponent, prepare, useLateComponent } from '@/components/hooks/lateComponent';

type Views = typeof import('./views');

interface LateViewProps<Props> {
  choose: (views: Views) => ComponentType<Props>;
  viewProps: Props;
}

const late: LateComponent<Views> = { load: () => import('./views'), pause: 1000 };

function LateView<Props extends object>({ choose, viewProps }: LateViewProps<Props>) {
  const views = useLateComponent(late);
  return views ? createElement(choose(views), viewProps) : <TRLoader />;
}

/** For whoever will show questions when there may be no network. */
export const prepareViews = (): Promise<unknown> => prepare(late);

/** A view of questions, whose code comes with that of all others as soon as one of them is shown. */
export const lateView =
  <Props extends object>(choose: LateViewProps<Props>['choose']) =>
  (props: Props) => <LateView choose={choose} viewProps={props} />;
