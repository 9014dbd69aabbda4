// Tested modules may load a component. Its types are checked with the app's, not here.
declare module '*.vue' {
  const component: import('vue').Component
  export default component
}
