/** Tiko, the tutor. */
export { MovingTiko as TikoDot } from './MovingTiko';
