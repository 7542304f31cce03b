import { View } from 'react-native';
import { NavigationService } from '@/utils/navigation/NavigationService';
import { TextFormatter } from '@/utils/TextFormatter';
import { cardStyle } from '../cardStyle';
import { LinkRow } from './SettingRow';

interface TRProfileFormComponentProps {
  type: 'feedback' | 'betaTester';
  /** A code point, as "0x1F642". */
  codeEmoji: string;
  text: string;
  uri: string;
}

/** Leads to a form on somebody's web page. */
export const TRProfileFormComponent = ({ type, codeEmoji, text, uri }: TRProfileFormComponentProps) => (
  <View style={cardStyle}>
    <LinkRow
      label={`${String.fromCodePoint(Number(codeEmoji))}  ${text}`}
      onPress={() =>
        NavigationService.navigate('WebForm', { type: TextFormatter.capitalizeFirstLetter(type), formUri: uri })
      }
    />
  </View>
);
