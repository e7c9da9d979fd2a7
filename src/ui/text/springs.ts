/** At mass 1 a spring has exactly this damping ratio: below 1 it settles with a slight overshoot, at 1 it never does. */
function spring(ratio: number, stiffness: number) {
  return Object.freeze({ stiffness, damping: ratio * 2 * Math.sqrt(stiffness), mass: 1 });
}

/** Spatial presets are for movement and scale, effects presets for fades and changes of shape. */
export const standardSpring = Object.freeze({
  fastSpatial: spring(0.9, 1400),
  defaultSpatial: spring(0.9, 700),
  slowSpatial: spring(0.9, 300),
  fastEffects: spring(1, 3800),
  defaultEffects: spring(1, 1600),
  slowEffects: spring(1, 800),
});
