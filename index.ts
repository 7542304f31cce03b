import { AppRegistry, Text } from 'react-native';

AppRegistry.registerComponent('tarvion', () => Text);
if (typeof document !== 'undefined')
  AppRegistry.runApplication('tarvion', { rootTag: document.getElementById('root') });
