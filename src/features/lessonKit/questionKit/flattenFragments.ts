import { Children, cloneElement, Fragment, isValidElement, type ReactElement, type ReactNode } from 'react';

/** The items of nested fragments in one list. Each keeps its fragments' keys before its own, so that none is double. */
export function flattenFragments(children: ReactNode, parentKey = ''): ReactNode[] {
  return Children.toArray(children).flatMap((child) => {
    if (!isValidElement(child)) return [child];
    const key = `${parentKey}${child.key}`;
    if (child.type === Fragment) {
      return flattenFragments((child as ReactElement<{ children?: ReactNode }>).props.children, key);
    }
    return [cloneElement(child, { key })];
  });
}
