/** The devices' file has the class under its name, where the package's own types promise a default. */
declare module 'pusher-js/dist/react-native/pusher' {
  export { default as Pusher } from 'pusher-js';
}
