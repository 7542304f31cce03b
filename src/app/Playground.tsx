import ComponentPlayground from '@/playground/ComponentPlayground';
import { startSignInWorkflows, startWorkflows } from '@/store/rootSaga';
import { signInWorkflows } from '@/store/signInWorkflows';
import { workflows } from '@/store/workflows';
import { Tours } from '@/utils/navigation/Tours';

// The stories ask for their data as screens do.
startSignInWorkflows(signInWorkflows);
startWorkflows(workflows);

export default function Playground() {
  return (
    <Tours>
      <ComponentPlayground />
    </Tours>
  );
}
