import { NavigationContainer } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { configureStore } from '@reduxjs/toolkit';
import { registerRootComponent } from 'expo';
import { Button } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import Animated from 'react-native-reanimated';
import { Provider } from 'react-redux';
import createSagaMiddleware from 'redux-saga';

// What an app of this kind begins with: a store, a navigator, gestures and animations, and one button.

const store = configureStore({
  reducer: (state = {}) => state,
  middleware: (getDefaultMiddleware) => getDefaultMiddleware().concat(createSagaMiddleware()),
});
const Stack = createStackNavigator();

const Home = () => (
  <Animated.View>
    <Button title="Start" />
  </Animated.View>
);

registerRootComponent(() => (
  <GestureHandlerRootView>
    <Provider store={store}>
      <NavigationContainer>
        <Stack.Navigator>
          <Stack.Screen name="Home" component={Home} />
        </Stack.Navigator>
      </NavigationContainer>
    </Provider>
  </GestureHandlerRootView>
));
