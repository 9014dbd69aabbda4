/** Where the organisation's server answers; by default it is the one that the app was loaded from. */
export const serverAddress = import.meta.env.VITE_SERVER || location.origin

/** Where the map service answers; the local server stands in for it. */
export const geocoder = import.meta.env.VITE_GEOCODER || `${serverAddress}/map`
