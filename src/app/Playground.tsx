import ComponentPlayground from '@/playground/ComponentPlayground';
import { addSlices, restoreSlices } from '@/store/initStore';
import { startSignInWorkflows, startWorkflows } from '@/store/rootSaga';
import { signInWorkflows } from '@/store/signInWorkflows';
import { slices } from '@/store/slices';
import { workflows } from '@/store/workflows';
import { Tours } from '@/utils/navigation/Tours';

// The stories ask for their data as screens do.
addSlices(slices);
void restoreSlices();
startSignInWorkflows(signInWorkflows);
startWorkflows(workflows);

export default function Playground() {
  return (
    <Tours>
      <ComponentPlayground />
    </Tours>
  );
}
