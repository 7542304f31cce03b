import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { calls } from '../actions';
import { useValue } from '../value';

export const ActionsPanel = () =>
  useValue(calls).map(({ id, name }) => <TRStyledText key={id}>{`${id}. ${name}`}</TRStyledText>);
