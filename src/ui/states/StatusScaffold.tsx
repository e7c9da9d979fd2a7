import { type ReactNode, useRef } from 'react';
import { type AccessibilityRole, ScrollView, View, type ViewStyle } from 'react-native';

import { useContentFocus } from '@/platform/pageFocus/pageFocus';
import { useSafeAreaInsets } from '@/platform/safeArea/safeArea';

import { hasNode } from '../hasNode';
import type { VelmarionIconName } from '../icons/VelmarionIcon';
import { useColumnScrollStyles } from '../layout/contentColumns';
import { useLayoutSize } from '../layout/windowTiers';
import { TikoDot } from '../mascot/TikoDot';
import { PageSheet } from '../sheet/PageSheet';
import { useAppTheme } from '../theme/useAppTheme';
import { useActionsAnchor } from './actionsAnchor';
import { WIDE_QUESTION_COLUMN_STYLE } from './questionColumn';
import { StateHead } from './StateHead';
import { StateMark } from './StateMark';
import { WideFooter } from './WideFooter';

interface StatusScaffoldProps {
  mark: 'tiko' | { icon: VelmarionIconName };
  title: string;
  description?: string;
  /** A score or a row of figures. */
  hero?: ReactNode;
  /** The space above the mark, such as a header's height. */
  contentTop: number;
  /** Above the scrolling area. */
  header?: ReactNode;
  sheetTop?: ReactNode;
  /** At the end of the sheet, after the actions. */
  sheet?: ReactNode;
  /** Above everything else, such as dialogs. */
  overlay?: ReactNode;
  role?: AccessibilityRole;
  primaryAction?: ReactNode;
  secondaryActions?: ReactNode;
  testID: string;
}

/** The sheet fills the page below the head only when it has something of its own on top. */
function sheetStyle(hasTop: boolean, compact: boolean, aboveFooter: boolean): ViewStyle | undefined {
  if (hasTop && compact) return { flexGrow: 1 };
  if (hasTop && aboveFooter) return { flexGrow: 1, borderBottomLeftRadius: 0, borderBottomRightRadius: 0 };
  return undefined;
}

/** The frame of status and result pages. */
export function StatusScaffold({
  mark,
  title,
  description,
  hero,
  contentTop,
  header,
  sheetTop,
  sheet,
  overlay,
  role,
  primaryAction,
  secondaryActions,
  testID,
}: StatusScaffoldProps) {
  const { surface } = useAppTheme();
  const insets = useSafeAreaInsets();
  const compact = useLayoutSize().tier === 'compact';
  const columnStyles = useColumnScrollStyles();

  const hasActions = hasNode(primaryAction) || hasNode(secondaryActions);
  const hasFooter = !compact && hasActions;
  const hasSheetTop = hasNode(sheetTop);
  const bottomRoom = Math.max(24, insets.bottom + 16);
  const anchor = useActionsAnchor(compact && hasActions);
  const page = useRef<View>(null);
  useContentFocus(page, title);

  return (
    <View
      ref={page}
      accessibilityRole={role}
      testID={testID}
      onLayout={anchor.onHostLayout}
      style={{ flex: 1, backgroundColor: surface.appBackground }}
    >
      {header}
      <ScrollView
        onLayout={anchor.onViewportLayout}
        onScroll={anchor.onScroll}
        scrollEventThrottle={16}
        showsVerticalScrollIndicator={false}
        style={[{ flex: 1 }, columnStyles.style]}
        contentContainerStyle={[
          columnStyles.contentContainerStyle,
          { flexGrow: 1, paddingBottom: compact || hasFooter ? 0 : bottomRoom },
          !compact && WIDE_QUESTION_COLUMN_STYLE,
        ]}
      >
        <StateHead
          mark={<StatusMark mark={mark} />}
          title={title}
          description={description}
          paddingTop={contentTop}
        >
          {hasNode(hero) && <View style={{ marginTop: 20 }}>{hero}</View>}
        </StateHead>
        <View
          onLayout={anchor.onSpacerLayout}
          style={compact && !hasSheetTop ? { flexGrow: 1, minHeight: 28 } : { height: 28 }}
        />
        {(compact || hasSheetTop || hasNode(sheet)) && (
          <PageSheet testID={`${testID}-sheet`} style={sheetStyle(hasSheetTop, compact, hasFooter)}>
            {hasSheetTop && (
              <>
                <View style={{ paddingHorizontal: 12, paddingTop: 16 }}>{sheetTop}</View>
                <View style={compact ? { flexGrow: 1, minHeight: 16 } : { height: 16 }} />
              </>
            )}
            <View
              testID={`${testID}-sheet-content`}
              onLayout={anchor.onContentLayout}
              style={{
                gap: 12,
                paddingHorizontal: 12,
                paddingTop: hasSheetTop ? 0 : 16,
                paddingBottom: compact ? bottomRoom : 16,
              }}
            >
              {compact && hasActions && (
                <View testID={`${testID}-actions`} onLayout={anchor.onActionsLayout} style={{ gap: 12 }}>
                  {primaryAction}
                  {secondaryActions}
                </View>
              )}
              {sheet}
            </View>
          </PageSheet>
        )}
      </ScrollView>
      {hasFooter && (
        <WideFooter
          testID={`${testID}-footer`}
          spanStyle={columnStyles.style}
          primaryAction={primaryAction}
          secondaryActions={secondaryActions}
        />
      )}
      {overlay}
    </View>
  );
}

function StatusMark({ mark }: { mark: StatusScaffoldProps['mark'] }) {
  if (mark !== 'tiko') return <StateMark icon={mark.icon} radius={16} />;
  return (
    <View aria-hidden>
      <TikoDot state="done" color="brand" size={64} fit="tight" />
    </View>
  );
}
