import type { NativeStackHeaderProps } from 'expo-router';
import { Children, Fragment, isValidElement, type ReactNode } from 'react';
import { Pressable } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { TabGlassHeader } from '@/ui/header/glassHeader';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { NestedStackColumn } from '@/ui/layout/screenColumns';
import { useAppTheme } from '@/ui/theme/useAppTheme';

interface HeaderRight {
  right?: ReactNode;
  /** Two or more. */
  rightItems?: ReactNode[];
}

/** A fragment or a list gives one pill to each of its elements. */
export function resolveHeaderRight(content: ReactNode): HeaderRight {
  if (content === undefined || content === null || content === false) return {};
  const isFragment = isValidElement<{ children?: ReactNode }>(content) && content.type === Fragment;
  if (!isFragment && !Array.isArray(content)) return { right: content };
  const items = Children.toArray(isFragment ? content.props.children : content);
  if (items.length === 0) return {};
  return items.length === 1 ? { right: items[0] } : { rightItems: items };
}

interface GlassHeaderHost {
  /** The stack's route in the root stack. */
  hostRoute: string;
  /** Drawn inside the frame of a study session, which adds nothing here. */
  framed: boolean;
}

/** The `header` of a stack whose screens stand below translucent pills. */
export function renderGlassHeader({ hostRoute }: GlassHeaderHost) {
  return (props: NativeStackHeaderProps) => (
    <NestedStackColumn hostRoute={hostRoute} header>
      <GlassStackHeader {...props} />
    </NestedStackColumn>
  );
}

function GlassStackHeader({ options, navigation, back }: NativeStackHeaderProps) {
  const { surface } = useAppTheme();
  const { headerTitle } = options;
  const title = [headerTitle, options.title].find((text) => typeof text === 'string') ?? '';
  const canGoBack = back !== undefined;

  const ownLeft = options.headerLeft?.({ tintColor: surface.icon, canGoBack, label: '' });
  const showsBack = canGoBack && options.headerBackVisible !== false;
  const left = ownLeft || (showsBack && <BackChevron onPress={() => navigation.goBack()} />);
  const right = resolveHeaderRight(options.headerRight?.({ tintColor: surface.icon, canGoBack }));
  const center =
    typeof headerTitle === 'function'
      ? headerTitle({ children: title as string, tintColor: surface.text })
      : undefined;
  return <TabGlassHeader title={title as string} center={center} left={left} {...right} />;
}

function BackChevron({ onPress }: { onPress: () => void }) {
  const { t } = useTranslation('common');
  const { surface } = useAppTheme();
  return (
    <Pressable accessibilityRole="button" accessibilityLabel={t('back')} hitSlop={8} onPress={onPress}>
      <VelmarionIcon name="arrow_back_ios_new" size={18} color={surface.icon} accessibilityLabel="" />
    </Pressable>
  );
}
