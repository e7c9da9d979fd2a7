/** On a phone lying on its side. What else stands above and below the board makes way there, so that it can be read. */
export const isLowBoard = ({ height }: { height: number }): boolean => height < 360;
