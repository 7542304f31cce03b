import { lazy } from 'react';
import { addSlices, restoreSlices } from '@/store/initStore';
import { startSignInWorkflows, startWorkflows } from '@/store/rootSaga';
import { signInWorkflows } from '@/store/signInWorkflows';
import { slices } from '@/store/slices';
import { workflows } from '@/store/workflows';
import { Tours } from '@/utils/navigation/Tours';

addSlices(slices);
// The stories ask for their data as screens do.
startSignInWorkflows(signInWorkflows);
startWorkflows(workflows);

/** What is shown finds all slices as the device holds them, as screens do. */
const ComponentPlayground = lazy(() => restoreSlices().then(() => import('@/playground/ComponentPlayground')));

export default function Playground() {
  return (
    <Tours>
      <ComponentPlayground />
    </Tours>
  );
}
