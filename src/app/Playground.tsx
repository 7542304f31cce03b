import ComponentPlayground from '@/playground/ComponentPlayground';
import { Tours } from '@/utils/navigation/Tours';

export default function Playground() {
  return (
    <Tours>
      <ComponentPlayground />
    </Tours>
  );
}
