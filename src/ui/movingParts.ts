/**
 * The widgets that move on the animation thread. On the web they share one download, which begins when a page first
 * needs one of them: the animation library weighs as much as the whole first page. Import it only through import():
 * what two places import directly ends up in the download that all later pages wait for.
 */
export { MovingTiko } from './mascot/MovingTiko';
export { MovingPanel } from './sheet/MovingPanel';
