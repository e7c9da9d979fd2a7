import type { ReactNode } from 'react';
import { type StyleProp, Text, View, type ViewStyle } from 'react-native';

import { PASS_THROUGH } from '@/platform/passThrough';

import { partTestID } from '../layout/testIds';
import { PageTitle } from '../text/PageTitle';
import { useAppTheme } from '../theme/useAppTheme';
import { DisplayNumber, type DisplayNumberProps, type DisplayNumberSize } from './DisplayNumber';

/** The rule beside the secondary figures. */
export const NUMBER_HERO_RULE_WIDTH = 1.5;

type Figure = Omit<DisplayNumberProps, 'size'>;
type LabelledFigure = Figure & { label: string };

interface NumberHeroProps {
  title: string;
  /** 2 where the page has another title. */
  titleLevel?: 1 | 2;
  /** Without it the hero is the page's large title. */
  primary?: Figure;
  secondary?: LabelledFigure[];
  /** The secondary figures side by side instead of stacked. */
  secondaryRow?: boolean;
  size?: DisplayNumberSize;
  /** Laid over the title. null keeps its room, so that it can come and go without the hero moving. */
  titleOverlay?: ReactNode;
  testID?: string;
  style?: StyleProp<ViewStyle>;
}

export function NumberHero({
  title,
  titleLevel = 1,
  primary,
  secondary,
  secondaryRow = false,
  size = 'lg',
  titleOverlay,
  testID,
  style,
}: NumberHeroProps) {
  if (!primary) {
    return (
      <View testID={testID} style={style}>
        <PageTitle level={titleLevel} testID={partTestID(testID, '-page-title')}>
          {title}
        </PageTitle>
      </View>
    );
  }
  return (
    <View
      testID={testID}
      style={[
        {
          flexDirection: 'row',
          flexWrap: 'wrap',
          alignItems: 'flex-end',
          justifyContent: secondaryRow ? 'flex-start' : 'space-between',
          gap: 16,
        },
        style,
      ]}
    >
      <View style={{ flexShrink: 1, flexGrow: titleOverlay === undefined ? 0 : 1, gap: 4 }}>
        {!!title && <FigureTitle title={title} level={titleLevel} overlay={titleOverlay} />}
        <DisplayNumber size={size} testID={partTestID(testID, '-primary')} {...primary} />
      </View>
      {secondary && (
        <SecondaryFigures
          figures={secondary}
          inRow={secondaryRow}
          testID={partTestID(testID, '-secondary')}
        />
      )}
    </View>
  );
}

interface FigureTitleProps {
  title: string;
  level: 1 | 2;
  overlay: ReactNode;
}

function FigureTitle({ title, level, overlay }: FigureTitleProps) {
  const { surface } = useAppTheme();
  const text = (
    <Text
      accessibilityRole="header"
      aria-level={level}
      // The overlay hides one line.
      numberOfLines={overlay === undefined ? undefined : 1}
      style={{ fontSize: 15, color: surface.mutedText }}
    >
      {title}
    </Text>
  );
  if (overlay === undefined) return text;
  return (
    <View>
      {text}
      <View
        style={[
          PASS_THROUGH,
          {
            position: 'absolute',
            top: -12,
            bottom: -12,
            left: 0,
            right: 0,
            justifyContent: 'center',
          },
        ]}
      >
        {overlay}
      </View>
    </View>
  );
}

interface SecondaryFiguresProps {
  figures: LabelledFigure[];
  inRow: boolean;
  testID?: string;
}

function SecondaryFigures({ figures, inRow, testID }: SecondaryFiguresProps) {
  const { surface } = useAppTheme();
  return (
    <View
      testID={testID}
      style={{
        flexDirection: inRow ? 'row' : 'column',
        gap: inRow ? 32 : 12,
        minWidth: 104,
        paddingLeft: 16,
        paddingBottom: 4,
        borderLeftWidth: NUMBER_HERO_RULE_WIDTH,
        borderLeftColor: surface.text,
      }}
    >
      {figures.map(({ label, ...figure }, index) => (
        <View key={`${label}-${index}`} style={{ gap: 2 }}>
          <DisplayNumber size="title" {...figure} />
          <Text style={{ fontSize: 12, color: surface.mutedText }}>{label}</Text>
        </View>
      ))}
    </View>
  );
}
