import ActionToolBar from './stories/ActionToolBar/ActionToolBar.stories';
import AnimatedProgress from './stories/AnimatedProgress/AnimatedProgress.stories';
import Avatar from './stories/Avatar/Avatar.stories';
import Boost from './stories/Boost/Boost.stories';
import Button from './stories/Button/Button.stories';
import Card from './stories/Card/Card.stories';
import CardDownload from './stories/CardDownload/CardDownload.stories';
import CardItem from './stories/CardItem/CardItem.stories';
import CardObjective from './stories/CardObjective/CardObjective.stories';
import CardTraining from './stories/CardTraining/CardTraining.stories';
import CheckBoxWithLabel from './stories/CheckBoxWithLabel/CheckBoxWithLabel.stories';
import CheckboxWithIcon from './stories/CheckboxWithIcon/CheckboxWithIcon.stories';
import CustomFieldDate from './stories/CustomFieldDate/CustomFieldDate.stories';
import CustomFieldDropdown from './stories/CustomFieldDropdown/CustomFieldDropdown.stories';
import CustomFieldShortText from './stories/CustomFieldShortText/CustomFieldShortText.stories';
import Feedback from './stories/Feedback/Feedback.stories';
import FormInput from './stories/FormInput/FormInput.stories';
import Header from './stories/Header/Header.stories';
import IconLink from './stories/IconLink/IconLink.stories';
import Label from './stories/Label/Label.stories';
import LineChart from './stories/LineChart/LineChart.stories';
import Loader from './stories/Loader/Loader.stories';
import OfflineStepCard from './stories/OfflineStepCard/OfflineStepCard.stories';
import OverlayLoader from './stories/OverlayLoader/OverlayLoader.stories';
import ProgressBar from './stories/ProgressBar/ProgressBar.stories';
import ResourceFolderItem from './stories/ResourceFolderItem/ResourceFolderItem.stories';
import ResourceItem from './stories/ResourceItem/ResourceItem.stories';
import ResourceOfflineIcon from './stories/ResourceOfflineIcon/ResourceOfflineIcon.stories';
import SlidingPage from './stories/SlidingPage/SlidingPage.stories';
import SwitchMenu from './stories/SwitchMenu/SwitchMenu.stories';
import type { StoryGroup } from './types';

/** Under the name of their directory, in the order of the browser's list. */
const groups: Record<string, StoryGroup> = {
  ActionToolBar,
  AnimatedProgress,
  Avatar,
  Boost,
  Button,
  Card,
  CardDownload,
  CardItem,
  CardObjective,
  CardTraining,
  CheckBoxWithLabel,
  CheckboxWithIcon,
  CustomFieldDate,
  CustomFieldDropdown,
  CustomFieldShortText,
  Feedback,
  FormInput,
  Header,
  IconLink,
  Label,
  LineChart,
  Loader,
  OfflineStepCard,
  OverlayLoader,
  ProgressBar,
  ResourceItem,
  ResourceFolderItem,
  ResourceOfflineIcon,
  SlidingPage,
  SwitchMenu,
};

/** The files with a group each. */
export const stories = Object.keys(groups).map((directory) => `./stories/${directory}/${directory}.stories`);

/** What the browser lists. */
export const storyGroups: StoryGroup[] = [];

export function loadStories(): void {
  storyGroups.push(...Object.values(groups));
}
