import type { Maybe } from '@/records/envelope'
import { urlSplicing } from './files'

/** What stands in the place of a picture that someone hasn't got. */
export const defaultPictures = {
  avatar: '/static/img/tabbar/head_1.png',
  idPhoto: '/static/img/vivew/pxrz_zjz3.png',
  player: '/pages_D/static/image/icon-kid.png',
  logo: '/static/img/tabbar/tab-logo.png',
}

export const avatarOf = (address: Maybe<string>): string =>
  urlSplicing(address, '?type=2&height=300&width=300') || defaultPictures.avatar

export const idPhotoOf = (address: Maybe<string>): string =>
  urlSplicing(address, '?type=2&width=238&height=316') || defaultPictures.idPhoto
