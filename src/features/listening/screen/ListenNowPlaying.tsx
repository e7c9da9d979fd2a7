import { type ReactNode, type Ref, type RefObject, useEffect, useRef, useState } from 'react';
import { type DimensionValue, type ScrollView, Text as PlatformText, View } from 'react-native';

import { useCompactPhoneQuestion } from '@/features/lessonKit/frame/questionLayout';
import { getPosLabel } from '@/features/words/senseLabels';
import { useTranslation } from '@/locales/i18n';
import { currentProps } from '@/platform/chosen/chosenProps';
import { BareButton } from '@/ui/buttons/BareButton';
import { scrollToRevealBottom } from '@/ui/layout/stepScrolling';
import { StatusBadge } from '@/ui/rows/StatusBadge';
import { appCardStyle, borderRadius } from '@/ui/surfaces/appCardStyle';
import { displayTypography } from '@/ui/text/displayTypography';
import { Text } from '@/ui/text/Text';
import { ThaiSingleLineMeasure, useFitSingleLineFontSize } from '@/ui/thai/fitSingleLine';
import { IpaText } from '@/ui/thai/IpaText';
import { splitExample } from '@/ui/thai/splitExample';
import { THAI_FONT_FAMILY, useThaiFontStore } from '@/ui/thai/thaiFontStore';
import { alignThaiStart, ThaiRNText } from '@/ui/thai/ThaiRNText';
import { trimThaiLine } from '@/ui/thai/trimThaiLine';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { useListenSettingsStore } from '../listenSettingsStore';
import { useListenSessionStore } from '../player/listenSessionStore';
import type { ListenSegment } from '../segments';
import type { ListenQueueItem, ListenUnit } from '../types';

type RowName = Exclude<ListenSegment['row'], 'gap'>;

const SMALLEST_WORD = displayTypography.thaiSm.fontSize;
const LARGEST_WORD = displayTypography.thaiMd.fontSize;

interface ListenNowPlayingProps {
  /** What the card stands in, and the view that holds all of its content: the row that sounds stays in sight. */
  scrollRef?: RefObject<ScrollView | null>;
  contentRef?: RefObject<View | null>;
}

/** The word that plays. Its rows keep their order, whatever is played first. */
export function ListenNowPlaying({ scrollRef, contentRef }: ListenNowPlayingProps) {
  const { t } = useTranslation('listen');
  const { surface } = useAppTheme();
  const item = useListenSessionStore(({ queue, index }) => queue.at(index));
  const next = useListenSessionStore(({ queue, index }) => queue.at(index + 1));
  const unit = useListenSessionStore(({ units }) => (item ? units[item.wordId] : undefined));
  const segment = useListenSessionStore((state) => state.currentSegment);
  const blind = useListenSettingsStore((state) => state.blind);
  const [revealedId, setRevealedId] = useState<string | null>(null);
  const activeRow = useRef<View>(null);

  const wordId = item?.wordId;
  // Every new word begins hidden.
  if (revealedId !== null && revealedId !== wordId) setRevealedId(null);
  const active = segment && segment.row !== 'gap' ? segment.row : null;
  useRowInSight({ wordId, active, activeRow, scrollRef, contentRef });
  if (!item) return null;

  const isHidden = blind && revealedId !== wordId;
  const rows = (
    <WordRows item={item} unit={unit} segment={segment} isHidden={isHidden} activeRef={activeRow} />
  );
  return (
    <View style={{ gap: 16 }}>
      {blind ? (
        <BareButton
          testID="listen-card-reveal"
          accessibilityLabel={isHidden ? t('player.tapToReveal') : undefined}
          onPress={() => setRevealedId(item.wordId)}
          style={{ borderRadius: borderRadius.card }}
        >
          {rows}
        </BareButton>
      ) : (
        rows
      )}
      {isHidden && (
        <Text style={{ fontSize: 12, textAlign: 'center', color: surface.mutedText }}>
          {t('player.tapToReveal')}
        </Text>
      )}
      {next && <NextPreview item={next} isHidden={blind} />}
    </View>
  );
}

interface RowInSight extends ListenNowPlayingProps {
  wordId: string | undefined;
  active: RowName | null;
  activeRow: RefObject<View | null>;
}

/** A new word is shown from its top, then each row as it sounds. */
function useRowInSight({ wordId, active, activeRow, scrollRef, contentRef }: RowInSight): void {
  const lastWordId = useRef<string | undefined>(undefined);
  useEffect(() => {
    const scrollView = scrollRef?.current ?? null;
    if (!scrollView) return undefined;
    if (wordId !== lastWordId.current) {
      lastWordId.current = wordId;
      scrollView.scrollTo({ y: 0, animated: true });
      return undefined;
    }
    if (!active) return undefined;
    return scrollToRevealBottom({ scrollView, content: contentRef?.current ?? null }, activeRow.current);
  }, [wordId, active, activeRow, scrollRef, contentRef]);
}

interface WordRowsProps {
  item: ListenQueueItem;
  /** Still on its way for a moment. */
  unit: ListenUnit | undefined;
  segment: ListenSegment | null;
  isHidden: boolean;
  activeRef: Ref<View>;
}

function WordRows({ item, unit, segment, isHidden, activeRef }: WordRowsProps) {
  const { t } = useTranslation('listen');
  const { surface, isDark } = useAppTheme();
  const largestWord = useCompactPhoneQuestion() ? SMALLEST_WORD : LARGEST_WORD;
  const isArriving = useListenSessionStore(({ status }) => status === 'loading') && !unit;
  const { example } = unit ?? {};
  const pos = getPosLabel(unit?.pos);
  const rowProps = (row: RowName) => {
    const isActive = segment?.row === row;
    return { row, isActive, ref: isActive ? activeRef : undefined };
  };
  const repeat =
    segment && segment.repeatTotal > 1
      ? t('player.repeat', { current: segment.repeatIndex, total: segment.repeatTotal })
      : null;
  return (
    <View
      testID="listen-card"
      style={[
        appCardStyle(surface, isDark, 'default', borderRadius.card),
        { paddingVertical: 8, overflow: 'hidden' },
      ]}
    >
      <Row {...rowProps('word')} repeat={repeat} badge={<CourseTag item={item} testID="listen-course-tag" />}>
        {isHidden ? (
          <Placeholders
            bars={[
              ['55%', largestWord],
              ['35%', 14],
            ]}
          />
        ) : (
          <>
            <FocusThai text={item.thai} largest={largestWord} />
            {isArriving && (
              <Placeholders
                bars={[
                  ['35%', 16],
                  ['10%', 12],
                ]}
              />
            )}
            <IpaText fontSize={16} color={surface.mutedText} textAlign="left">
              {unit?.ipa}
            </IpaText>
            {pos && <Text style={{ fontSize: 12, color: surface.mutedText }}>{pos}</Text>}
          </>
        )}
      </Row>
      <Row {...rowProps('meaning')}>
        {isHidden ? (
          <Placeholders bars={[['45%', 20]]} />
        ) : (
          <Text style={{ fontSize: 20, lineHeight: 28, fontWeight: '500', color: surface.text }}>
            {item.meaning}
          </Text>
        )}
      </Row>
      {(example || isArriving) && (
        <Row {...rowProps('example')} repeat={repeat}>
          {isHidden || !example ? (
            <Placeholders
              bars={[
                ['90%', 24],
                ['70%', 14],
              ]}
            />
          ) : (
            <>
              <ExampleThai sentence={example.th} target={unit?.thai ?? ''} />
              <IpaText color={surface.mutedText} textAlign="left">
                {example.ipa}
              </IpaText>
            </>
          )}
        </Row>
      )}
      {(example || isArriving) && (
        <Row {...rowProps('translation')}>
          {isHidden || !example ? (
            <Placeholders bars={[['40%', 18]]} />
          ) : (
            <Text style={{ fontSize: 16, lineHeight: 24, color: surface.text }}>{example.translation}</Text>
          )}
        </Row>
      )}
    </View>
  );
}

interface RowProps {
  row: RowName;
  isActive: boolean;
  badge?: ReactNode;
  /** Shown while the row sounds. */
  repeat?: string | null;
  ref?: Ref<View>;
  children: ReactNode;
}

function Row({ row, isActive, badge, repeat, ref, children }: RowProps) {
  const { t } = useTranslation('listen');
  const { surface } = useAppTheme();
  const testID = `listen-row-${row}`;
  return (
    <View
      ref={ref}
      collapsable={false}
      testID={testID}
      {...currentProps(isActive)}
      style={{
        gap: 4,
        marginHorizontal: 8,
        paddingHorizontal: 12,
        paddingVertical: 10,
        borderRadius: 16,
        borderWidth: 1.5,
        borderColor: isActive ? surface.text : 'transparent',
      }}
    >
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 20 }}>
        <Text style={{ fontSize: 12, fontWeight: '600', color: isActive ? surface.text : surface.mutedText }}>
          {t(`player.rows.${row}`)}
        </Text>
        {badge}
        {isActive && !!repeat && (
          <Text
            testID={`${testID}-repeat`}
            style={{
              marginLeft: 'auto',
              fontSize: 12,
              fontWeight: '600',
              fontVariant: ['tabular-nums'],
              color: surface.text,
            }}
          >
            {repeat}
          </Text>
        )}
      </View>
      {children}
    </View>
  );
}

/** As large as one line allows. */
export function FocusThai({ text, largest }: { text: string; largest: number }) {
  const { surface, isDark } = useAppTheme();
  const fit = useFitSingleLineFontSize(text, largest, SMALLEST_WORD);
  const look = { fontWeight: isDark ? '400' : '500', color: surface.text } as const;
  return (
    <View onLayout={fit.onAvailableLayout} style={{ alignSelf: 'stretch' }}>
      <ThaiSingleLineMeasure
        text={text}
        style={{ ...look, fontSize: largest }}
        onLayout={fit.onNaturalLayout}
      />
      <ThaiRNText
        testID="listen-word-thai"
        numberOfLines={fit.overflowsAtMin ? undefined : 1}
        style={{
          ...look,
          fontSize: fit.fontSize,
          ...trimThaiLine(fit.fontSize),
          ...alignThaiStart(fit.fontSize),
        }}
      >
        {text}
      </ThaiRNText>
    </View>
  );
}

function ExampleThai({ sentence, target }: { sentence: string; target: string }) {
  const { surface, isDark } = useAppTheme();
  const fontStyle = useThaiFontStore((state) => state.fontStyle);
  const style = {
    ...alignThaiStart(20),
    fontSize: 20,
    fontWeight: isDark ? '400' : '500',
    color: surface.text,
  } as const;
  const parts = splitExample(sentence, target);
  if (!parts) return <ThaiRNText style={style}>{sentence}</ThaiRNText>;
  const [before, word, after] = parts;
  return (
    <ThaiRNText style={style}>
      {before}
      {/* Without the room that a Thai text has around it: it is a part of the sentence. */}
      <PlatformText
        testID="listen-example-target"
        style={{ fontFamily: THAI_FONT_FAMILY[fontStyle].semibold, textDecorationLine: 'underline' }}
      >
        {word}
      </PlatformText>
      {after}
    </ThaiRNText>
  );
}

/** In the place of hidden texts. */
function Placeholders({ bars }: { bars: [width: DimensionValue, height: number][] }) {
  const { surface } = useAppTheme();
  return (
    <View aria-hidden style={{ gap: 8, paddingVertical: 4 }}>
      {bars.map(([width, height]) => (
        <View key={height} style={{ width, height, borderRadius: 8, backgroundColor: surface.muted }} />
      ))}
    </View>
  );
}

/** Says from which unit of the course the word is; nothing for other words. */
export function CourseTag({
  item,
  testID,
}: {
  item: Pick<ListenQueueItem, 'origin' | 'courseUnit'>;
  testID?: string;
}) {
  const { t } = useTranslation('listen');
  const { origin, courseUnit } = item;
  if (origin !== 'course' || !courseUnit) return null;
  return <StatusBadge testID={testID} label={t('player.courseTag', { unit: courseUnit })} />;
}

export function NextPreview({ item, isHidden }: { item: ListenQueueItem; isHidden: boolean }) {
  const { t } = useTranslation('listen');
  const { surface, isDark } = useAppTheme();
  const muted = { fontSize: 14, color: surface.mutedText };
  return (
    <View
      testID="listen-next-preview"
      style={{ flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 32, paddingHorizontal: 8 }}
    >
      <Text style={{ flexShrink: 0, fontSize: 12, fontWeight: '600', color: surface.mutedText }}>
        {t('player.next')}
      </Text>
      {isHidden ? (
        <Text style={muted}>{t('player.nextHidden')}</Text>
      ) : (
        <>
          <ThaiRNText
            numberOfLines={1}
            style={{ fontSize: 16, fontWeight: isDark ? '400' : '500', color: surface.text }}
          >
            {item.thai}
          </ThaiRNText>
          <Text numberOfLines={1} style={[muted, { flexShrink: 1 }]}>
            {item.meaning}
          </Text>
        </>
      )}
    </View>
  );
}
