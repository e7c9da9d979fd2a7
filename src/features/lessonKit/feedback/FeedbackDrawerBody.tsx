import { type ReactNode, useRef, useState } from 'react';
import { ScrollView, View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { useFirstFocus } from '@/platform/focusInside/useFirstFocus';
import { hapticImpact } from '@/stores/haptics';
import { BareButton } from '@/ui/buttons/BareButton';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { M3SegmentedControl, type SegmentedOption } from '@/ui/controls/M3SegmentedControl';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { useTonal } from '@/ui/surfaces/TonalSurface';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';
import { ToastAnchorView } from '@/ui/toast/toastAnchors';

import type { AnswerFeedbackProps } from './answerFeedbackProps';
import { BasicSegment } from './BasicSegment';
import { FeedbackDrawerHeader, useChipFill } from './FeedbackDrawerHeader';
import { QuickModeLink } from './QuickModeLink';
import { SenseList } from './SenseList';

type Tab = 'basic' | 'senses' | 'ai';

function tabsOf({ senseList, aiContent }: Pick<AnswerFeedbackProps, 'senseList' | 'aiContent'>): Tab[] {
  const tabs: Tab[] = ['basic'];
  if ((senseList?.length ?? 0) > 1) tabs.push('senses');
  if (aiContent) tabs.push('ai');
  return tabs;
}

/** Whether the feedback has more to say than the basics. */
export function hasSegmentSwitch(props: Pick<AnswerFeedbackProps, 'senseList' | 'aiContent'>): boolean {
  return tabsOf(props).length > 1;
}

/** Whoever asked for an explanation gets it first. */
const firstTab = (tabs: Tab[], isCentred: boolean) => (isCentred ? tabs.at(-1)! : 'basic');

export function FeedbackDrawerBody(props: AnswerFeedbackProps) {
  const { isCorrect, wordInfo, senseList = [], aiContent, center, showWordInfoSummary = true } = props;
  const { isDark } = useAppTheme();
  const bigThaiWeight = isDark ? '500' : '600';
  const tabs = tabsOf(props);
  const [chosen, setChosen] = useState(() => firstTab(tabs, center !== undefined));
  const [visited, setVisited] = useState<Tab[]>(['basic', chosen]);
  const shown = tabs.includes(chosen) ? chosen : 'basic';

  const choose = (tab: Tab) => {
    hapticImpact('light');
    setChosen(tab);
    setVisited((before) => [...before, tab]);
  };
  // A tab's content comes with the first look at it, and stays.
  const pane = (tab: Tab, testID: string | undefined, content: ReactNode) =>
    tabs.includes(tab) &&
    visited.includes(tab) && (
      <Pane
        key={tab}
        testID={testID}
        isShown={shown === tab}
        fillsDrawer={tabs.length > 1 && center === undefined}
      >
        {content}
      </Pane>
    );
  return (
    <>
      <FeedbackDrawerHeader {...props} />
      {tabs.length > 1 && (
        <FeedbackTabs tabs={tabs} value={shown} senseCount={senseList.length} onChange={choose} />
      )}
      {pane(
        'basic',
        'feedback-segment-basic-content',
        <BasicSegment
          isCorrect={isCorrect}
          correctAnswer={props.correctAnswer}
          userAnswer={props.userAnswer}
          wordInfo={showWordInfoSummary ? wordInfo : undefined}
          customContent={props.customContent}
          extraContent={props.extraContent}
          wordAudio={props.wordAudio}
          senseExample={props.senseExample}
          bigThaiWeight={bigThaiWeight}
          panelWidth={center?.width}
        />,
      )}
      {pane(
        'senses',
        undefined,
        <SenseList senses={senseList} wordInfo={wordInfo} bigThaiWeight={bigThaiWeight} />,
      )}
      {pane('ai', 'feedback-ai-content', aiContent)}
      <DrawerActions {...props} />
    </>
  );
}

interface FeedbackTabsProps {
  tabs: Tab[];
  value: Tab;
  senseCount: number;
  onChange: (tab: Tab) => void;
}

function FeedbackTabs({ tabs, value, senseCount, onChange }: FeedbackTabsProps) {
  const { t } = useTranslation('study');
  const labels: Record<Tab, string> = {
    basic: t('feedback.basicTab'),
    senses: t('feedback.sensesTab', { count: senseCount }),
    ai: t('feedback.aiTab'),
  };
  const options = tabs.map((tab): SegmentedOption<Tab> => ({
    value: tab,
    label: labels[tab],
    testID: `feedback-segment-${tab}`,
  }));
  return (
    <M3SegmentedControl
      variant="tonal"
      activation="manual"
      value={value}
      onChange={onChange}
      options={options}
    />
  );
}

interface PaneProps {
  isShown: boolean;
  fillsDrawer: boolean;
  testID?: string;
  children: ReactNode;
}

/** A scroll view cuts the focus rings that stand out of its sides. */
const RING_ROOM = 4;

function Pane({ isShown, fillsDrawer, testID, children }: PaneProps) {
  return (
    <ScrollView
      testID={testID}
      showsVerticalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      style={[
        fillsDrawer ? { flex: 1 } : { flexGrow: 0, flexShrink: 1 },
        { margin: -RING_ROOM },
        !isShown && { display: 'none' },
      ]}
      contentContainerStyle={{ padding: RING_ROOM, paddingBottom: 8 + RING_ROOM }}
    >
      {children}
    </ScrollView>
  );
}

function DrawerActions(props: AnswerFeedbackProps) {
  const { isCorrect, onContinue, onRetry, onSkipCorrect, continueDisabled } = props;
  const { t } = useTranslation('common');
  const goOn = useRef<View>(null);
  // Else the next Enter would press "stop reviewing", which stands first.
  useFirstFocus(goOn);
  return (
    <ToastAnchorView style={{ gap: 8 }}>
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: 12 }}>
        {!isCorrect && onRetry && <RetryButton onPress={onRetry}>{t('retry')}</RetryButton>}
        <View ref={goOn} style={{ flex: 1 }}>
          <PrimaryButton
            variant="tonal"
            trailingIcon="arrow_forward"
            testID="feedback-continue-button"
            disabled={continueDisabled}
            onPress={() => onContinue()}
          >
            {t('continue')}
          </PrimaryButton>
        </View>
      </View>
      {isCorrect && onSkipCorrect && (
        <QuickModeLink
          onPress={() => {
            onSkipCorrect();
            onContinue();
          }}
        />
      )}
    </ToastAnchorView>
  );
}

function RetryButton({ onPress, children }: { onPress: () => void; children: string }) {
  const { on } = useTonal();
  const fill = useChipFill();
  return (
    <BareButton
      onPress={onPress}
      style={({ pressed }) => ({
        flex: 1,
        minHeight: 52,
        flexDirection: 'row',
        alignItems: 'center',
        justifyContent: 'center',
        gap: 8,
        borderRadius: 999,
        backgroundColor: fill(pressed),
      })}
    >
      <VelmarionIcon name="refresh" size={18} color={on} accessibilityLabel="" />
      <Text style={{ fontSize: 16, fontWeight: '600', color: on }}>{children}</Text>
    </BareButton>
  );
}
