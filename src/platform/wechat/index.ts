export { offerPageCard } from './pageCard'
export { pay } from './payment'
export { openMiniProgram, openServiceChat } from './places'
export { share, type ShareScene } from './share'
