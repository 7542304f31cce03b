import type { NavigationProp, ParamListBase } from '@react-navigation/native';
import { ScrollView } from 'react-native';
import { TRHeader } from '@/components/pages/TRHeader/TRHeader';
import { RouteRows } from './RouteRows';

interface PlainStartProps {
  navigation: NavigationProp<ParamListBase>;
  route: { name: string };
}

/** Opens a stack whose first screen the app does not have yet. */
export function PlainStart({ navigation, route }: PlainStartProps) {
  const others = navigation.getState().routeNames.filter((name) => name !== route.name);
  return (
    <>
      <TRHeader title={route.name} />
      <ScrollView testID={`plain-page-${route.name}`}>
        <RouteRows names={others} onPress={navigation.navigate} />
      </ScrollView>
    </>
  );
}
