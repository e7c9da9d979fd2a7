/** Whether the system asks for less motion; false until that is known. */
export { useReducedMotion as useReducedMotionFlag } from '@/platform/reducedMotion/reducedMotion';
