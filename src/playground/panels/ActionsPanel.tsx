import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { useValue } from '@/utils/value';
import { calls } from '../actions';

export const ActionsPanel = () =>
  useValue(calls).map(({ id, name }) => <TRStyledText key={id}>{`${id}. ${name}`}</TRStyledText>);
