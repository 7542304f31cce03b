/// <reference types="expo/types/metro-require" />
import { NavigationContainer } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { createElement, useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { ToastHost } from '@/components/overlays/TRToast/ToastHost';
import { ErrorPage } from '@/screens/Error/ErrorPage';
import { VideoScreen } from '@/screens/FullScreenVideo/VideoScreen';
import { ImageScreen } from '@/screens/Image/ImageScreen';
import { defaultColors } from '@/theme/colors';
import { NavigationService } from '@/utils/navigation/NavigationService';
import type { StoryGroup } from '../types';
import { LookBar } from './LookBar';

/** Each file of the folder is a page. */
const files = require.context('../../../e2e/specimens', false, /\.tsx$/, 'lazy');

const names = files.keys().map((file) => file.replace(/^\.\/|\.tsx$/g, ''));

const Stack = createStackNavigator();

function SpecimenList() {
  return names.map((name) => {
    const link: object = { href: `/specimens/${name}` };
    return (
      <TRStyledText key={name} type="link" role="link" {...link}>
        {name}
      </TRStyledText>
    );
  });
}

function Specimen({ name }: { name: string }) {
  const [group, setGroup] = useState<StoryGroup>();

  useEffect(() => {
    files<Promise<{ default: StoryGroup }>>(`./${name}.tsx`).then((file) => setGroup(file.default));
  }, [name]);

  return group?.variants.map((variant) => {
    const drawing = createElement(variant.render);
    return (
      <View key={variant.name} style={styles.variant}>
        <TRStyledText type="title2" role="heading">
          {variant.name}
        </TRStyledText>
        {group.decorate?.(drawing) ?? drawing}
      </View>
    );
  });
}

/** The kit's pages, each with an address of its own, among the routes that the kit leads to. */
export function SpecimenPages({ name }: { name: string }) {
  return (
    <NavigationContainer ref={NavigationService.navigationRef} documentTitle={{ enabled: false }}>
      <Stack.Navigator screenOptions={{ headerShown: false, cardStyle: styles.screen }}>
        <Stack.Screen name="Main">
          {() => (
            <>
              <LookBar />
              <ScrollView contentContainerStyle={styles.page}>
                {names.includes(name) ? <Specimen name={name} /> : <SpecimenList />}
              </ScrollView>
            </>
          )}
        </Stack.Screen>
        <Stack.Screen name="Error" component={ErrorPage} />
        <Stack.Screen name="Image" component={ImageScreen} />
        <Stack.Screen name="FullScreenVideo" component={VideoScreen} />
      </Stack.Navigator>
      <ToastHost />
    </NavigationContainer>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: defaultColors.foundations.white },
  page: { flexGrow: 1, gap: 24, padding: 16 },
  variant: { gap: 12 },
});
