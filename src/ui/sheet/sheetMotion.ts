import { standardSpring } from '../text/springs';

/** A drag of the header beyond either of these asks to close. */
export const DISMISS_DISTANCE_THRESHOLD = 100;
/** Points per second. */
export const DISMISS_VELOCITY_THRESHOLD = 800;
export const SETTLE_SPRING = { ...standardSpring.defaultSpatial, overshootClamping: true };
