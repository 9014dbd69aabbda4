/** Where the organisation's server answers; by default it is the one that the app was loaded from. */
export const serverAddress = import.meta.env.VITE_SERVER || location.origin
