/** A mistake in how a context is set up. */
export class ContextError extends Error {}
