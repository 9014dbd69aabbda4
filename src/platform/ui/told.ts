/**
 * A failure that the user has been told of, where there was something to tell. Whoever can't go on simply lets it
 * pass: the app's error handler knows it.
 */
export class ToldFailure extends Error {}
