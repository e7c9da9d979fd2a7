import { useRef, useState } from 'react';

import { useWindowSize, type WindowTier } from '../layout/windowTiers';
import { AnchoredMenu, type AnchoredMenuAction } from './AnchoredMenu';

interface OpenMenu<Item> {
  item: Item;
  point: { x: number; y: number };
  tier: WindowTier;
  layout?: string;
  visible: boolean;
}

interface LongPressMenuOptions<Item> {
  actionsOf: (item: Item) => AnchoredMenuAction[];
  /** Of the page, where the window's width alone doesn't say where rows stand: another one closes the menu. */
  layout?: string;
  testID: string;
}

/** What a long press on a row offers, at the place of the touch. `open` is missing on windows without room for it. */
export function useLongPressMenu<Item>({ actionsOf, layout, testID }: LongPressMenuOptions<Item>) {
  const { tier } = useWindowSize();
  const [menu, setMenu] = useState<OpenMenu<Item> | null>(null);
  /** Runs when the menu has gone: a question would open under it. */
  const chosen = useRef<(() => void) | null>(null);

  function open(item: Item, x: number, y: number): void {
    chosen.current = null;
    setMenu({ item, point: { x, y }, tier, layout, visible: true });
  }
  const hide = () => setMenu((shown) => shown && { ...shown, visible: false });

  return {
    open: tier === 'compact' ? undefined : open,
    menu: menu && (
      <AnchoredMenu
        testID={testID}
        visible={menu.visible && menu.tier === tier && menu.layout === layout}
        onClose={hide}
        anchor={menu.point}
        placement="bottom-start"
        actions={actionsOf(menu.item).map((action) => ({
          ...action,
          onPress: () => {
            chosen.current = action.onPress;
            hide();
          },
        }))}
        onDismissed={() => {
          const action = chosen.current;
          chosen.current = null;
          if (menu.layout === layout) action?.();
        }}
      />
    ),
  };
}
