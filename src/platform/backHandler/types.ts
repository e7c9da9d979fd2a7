/** Answering false leaves the press to the handler below, and at last to the router. */
export type BackAction = () => boolean | void;
