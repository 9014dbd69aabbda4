/** Where the app was loaded from. */
export const appAddress = location.origin

/** Where the organisation's server answers. */
export const serverAddress = import.meta.env.VITE_SERVER || appAddress

/** Where the map service answers; the local server stands in for it. */
export const geocoder = import.meta.env.VITE_GEOCODER || `${serverAddress}/map`
