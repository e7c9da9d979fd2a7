export { MovingPanel as SlidingPanel } from './MovingPanel';
