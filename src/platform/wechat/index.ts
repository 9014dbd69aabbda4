export { offerPageCard, type PageCard } from './pageCard'
export { pay, type PaymentResult } from './payment'
export { openMiniProgram, openServiceChat } from './places'
export {
  share,
  type LinkCard,
  type ProgramCard,
  type SharedContent,
  type SharedPicture,
  type ShareScene,
} from './share'
