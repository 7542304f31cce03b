import { TRSlidingPage } from '@/components/pages/TRSlidingPage/TRSlidingPage';
import { CenterView } from '@/playground/CenterView';
import type { StoryGroup } from '@/playground/types';
import { slides } from '@/screens/Boost/slides';

const group: StoryGroup = {
  name: 'SlidingPage',
  decorate: (variant) => <CenterView>{variant}</CenterView>,
  variants: [{ name: 'default', render: () => <TRSlidingPage data={slides} /> }],
};

export default group;
