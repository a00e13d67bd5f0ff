/**
 * An empty class without state or methods; creating one does nothing.
 */
export class TweenManager {}
