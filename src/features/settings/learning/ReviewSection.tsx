import type { ReactNode } from 'react';
import { View } from 'react-native';

import { useReviewSessionSettings } from '@/features/study/settings/useReviewSessionSettings';
import { useTranslation } from '@/locales/i18n';
import { LEARN_ORDER_OPTIONS, REVIEW_MODE_OPTIONS, REVIEW_SIZE_OPTIONS, useUiStore } from '@/stores/uiStore';
import { M3SegmentedControl } from '@/ui/controls/M3SegmentedControl';
import type { VelmarionIconName } from '@/ui/icons/VelmarionIcon';
import { ROW_PADDING } from '@/ui/rows/rowStyles';
import { SettingsRow, STACKED_SEGMENTED_INSET_LEFT } from '@/ui/rows/SettingsRow';
import { SheetSection } from '@/ui/rows/SheetSection';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

/** How the next sets of words are made. */
export function ReviewSection() {
  const { t } = useTranslation(['settings', 'study']);
  const learnOrder = useUiStore((state) => state.learnOrder);
  const setLearnOrder = useUiStore((state) => state.setLearnOrder);
  const { reviewMode, selectMode, reviewSize, setReviewSize } = useReviewSessionSettings();
  return (
    <SheetSection title={t('settings:reviewSection')} testID="settings-review">
      <ChoiceSetting
        testID="study-settings-learn-order"
        icon="shuffle"
        title={t('study:settings.learnOrder.label')}
        footnote={t('study:settings.learnOrder.description')}
        width={176}
        value={learnOrder}
        onChange={setLearnOrder}
        options={LEARN_ORDER_OPTIONS.map((value) => ({
          value,
          label: t(`study:settings.learnOrder.${value}`),
        }))}
      />
      <ChoiceSetting
        testID="study-settings-review-mode"
        icon="bolt"
        title={t('study:settings.reviewMode.label')}
        footnote={t('study:settings.reviewMode.description')}
        width={160}
        value={reviewMode}
        onChange={selectMode}
        options={REVIEW_MODE_OPTIONS.map((value) => ({
          value,
          label: t(`study:settings.reviewMode.${value}Short`),
        }))}
      />
      <ChoiceSetting
        testID="study-settings-review-size"
        icon="quiz"
        title={t('study:settings.reviewSize.label')}
        footnote={t('study:settings.reviewSize.description')}
        width={148}
        value={reviewSize}
        onChange={setReviewSize}
        options={REVIEW_SIZE_OPTIONS.map((value) => ({ value, label: value }))}
      />
    </SheetSection>
  );
}

interface ChoiceSettingProps<Value extends string> {
  testID: string;
  icon: VelmarionIconName;
  title: string;
  footnote: string;
  /** Of the control beside the title. */
  width: number;
  value: Value;
  onChange: (value: Value) => void;
  options: { value: Value; label: string }[];
}

function ChoiceSetting<Value extends string>({
  testID,
  icon,
  title,
  footnote,
  width,
  value,
  onChange,
  options,
}: ChoiceSettingProps<Value>) {
  const control = (
    <M3SegmentedControl
      label={title}
      value={value}
      onChange={onChange}
      options={options.map((option) => ({ ...option, testID: `${testID}-${option.value}` }))}
    />
  );
  return (
    <RowWithFootnote footnote={footnote} testID={`${testID}-footnote`}>
      <SettingsRow
        testID={testID}
        icon={icon}
        title={title}
        segmented={{ width, node: control, stackedTestID: `${testID}-stacked` }}
      />
    </RowWithFootnote>
  );
}

interface RowWithFootnoteProps {
  footnote: string;
  testID: string;
  children: ReactNode;
}

export function RowWithFootnote({ footnote, testID, children }: RowWithFootnoteProps) {
  const { surface } = useAppTheme();
  return (
    <View>
      {children}
      <Text
        testID={testID}
        style={{
          paddingLeft: STACKED_SEGMENTED_INSET_LEFT,
          paddingRight: ROW_PADDING,
          paddingBottom: 12,
          fontSize: 12,
          lineHeight: 18,
          color: surface.mutedText,
        }}
      >
        {footnote}
      </Text>
    </View>
  );
}
