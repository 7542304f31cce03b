import ComponentPlayground from '@/playground/ComponentPlayground';
import { startWorkflows } from '@/store/rootSaga';
import { workflows } from '@/store/workflows';
import { Tours } from '@/utils/navigation/Tours';

// The stories ask for their data as screens do.
startWorkflows(workflows);

export default function Playground() {
  return (
    <Tours>
      <ComponentPlayground />
    </Tours>
  );
}
