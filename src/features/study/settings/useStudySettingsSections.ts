import { useTranslation } from '@/locales/i18n';
import type { StudySettingsFlags } from '@/shell/slots';
import { LEARN_ORDER_OPTIONS, REVIEW_MODE_OPTIONS, REVIEW_SIZE_OPTIONS, useUiStore } from '@/stores/uiStore';

import { FOCUS_DISPLAY_FIELDS, type FocusDisplayToggle, useFocusDisplaySession } from './focusDisplay';
import { useReviewSessionSettings } from './useReviewSessionSettings';

interface SettingBase {
  key: string;
  label: string;
  description: string;
}

export interface ToggleSetting extends SettingBase {
  kind: 'toggle';
  value: boolean;
  onToggle: () => void;
  disabled?: boolean;
}

export interface ChoiceSetting extends SettingBase {
  kind: 'choice';
  value: string;
  options: { value: string; label: string }[];
  onSelect: (value: string) => void;
}

export type StudySetting = ToggleSetting | ChoiceSetting;

export interface StudySettingsSection {
  key: string;
  title?: string;
  description?: string;
  items: StudySetting[];
}

/** The settings that a study screen offers, as they stand right now. */
export function useStudySettingsSections(flags: StudySettingsFlags): StudySettingsSection[] {
  const general = useGeneralSettings(flags);
  const typingHints = useTypingHintSettings(flags.typingHintsContext);
  const focusDisplay = useFocusDisplaySettings(flags.focusDisplayToggles ?? []);
  return [{ key: 'general', items: general }, typingHints, focusDisplay].filter(
    ({ items }) => items.length > 0,
  );
}

/** Typed by its values: what comes back is one of them. */
function choice<Value extends string>(
  setting: Omit<ChoiceSetting, 'kind' | 'onSelect' | 'options'> & { value: Value },
  values: readonly Value[],
  onSelect: (value: Value) => void,
  labelOf: (value: Value) => string = (value) => value,
): ChoiceSetting {
  return {
    ...setting,
    kind: 'choice',
    options: values.map((value) => ({ value, label: labelOf(value) })),
    onSelect: (value) => onSelect(value as Value),
  };
}

function useGeneralSettings(flags: StudySettingsFlags): StudySetting[] {
  const { t } = useTranslation('study');
  const ui = useUiStore();
  const { reviewMode, selectMode, reviewSize, setReviewSize } = useReviewSessionSettings();
  const textsOf = (
    key:
      | 'autoPlay'
      | 'autoPlayExample'
      | 'studyIpa'
      | 'reviewWriting'
      | 'reviewMode'
      | 'reviewSize'
      | 'learnOrder',
  ) => ({ key, label: t(`settings.${key}.label`), description: t(`settings.${key}.description`) });

  const items: StudySetting[] = [
    { ...textsOf('autoPlay'), kind: 'toggle', value: ui.autoPlay, onToggle: ui.toggleAutoPlay },
  ];
  if (flags.showExampleAutoPlay) {
    items.push({
      ...textsOf('autoPlayExample'),
      kind: 'toggle',
      value: ui.autoPlayExample,
      onToggle: ui.toggleAutoPlayExample,
      disabled: !ui.autoPlay,
    });
  }
  if (flags.showStudyIpa) {
    items.push({
      ...textsOf('studyIpa'),
      kind: 'toggle',
      value: ui.focusShowIpa,
      onToggle: ui.toggleFocusShowIpa,
    });
  }
  if (flags.showReviewWriting) {
    items.push({
      ...textsOf('reviewWriting'),
      kind: 'toggle',
      value: ui.reviewWriting,
      onToggle: ui.toggleReviewWriting,
    });
  }
  if (flags.showReviewSession) {
    items.push(
      choice({ ...textsOf('reviewMode'), value: reviewMode }, REVIEW_MODE_OPTIONS, selectMode, (mode) =>
        t(`settings.reviewMode.${mode}`),
      ),
      choice({ ...textsOf('reviewSize'), value: reviewSize }, REVIEW_SIZE_OPTIONS, setReviewSize),
    );
  }
  if (flags.showLearnOrder) {
    items.push(
      choice(
        { ...textsOf('learnOrder'), value: ui.learnOrder },
        LEARN_ORDER_OPTIONS,
        ui.setLearnOrder,
        (order) => t(`settings.learnOrder.${order}`),
      ),
    );
  }
  return items;
}

function useTypingHintSettings(context: StudySettingsFlags['typingHintsContext']): StudySettingsSection {
  const { t } = useTranslation('study');
  const typingHints = useUiStore((state) => state.typingHints);
  const toggleTypingHint = useUiStore((state) => state.toggleTypingHint);
  return {
    key: 'typingHints',
    title: t('settings.typingHints.title'),
    items: context
      ? (['ghost', 'keyHint'] as const).map((hint) => ({
          key: hint,
          kind: 'toggle',
          label: t(`settings.typingHints.${hint}.label`),
          description: t(`settings.typingHints.${hint}.description.${context}`),
          value: typingHints[context][hint],
          onToggle: () => toggleTypingHint(context, hint),
        }))
      : [],
  };
}

const FOCUS_DISPLAY_ORDER: readonly FocusDisplayToggle[] = ['thai', 'thaiHint', 'ipa', 'translation'];

/** During focus practice they change that practice alone, else what the learner prefers. */
function useFocusDisplaySettings(offered: readonly FocusDisplayToggle[]): StudySettingsSection {
  const { t } = useTranslation('study');
  const { policy, toggle } = useFocusDisplaySession();
  const ui = useUiStore();
  const preferences = {
    thai: { value: ui.focusShowThai, onToggle: ui.toggleFocusShowThai },
    thaiHint: { value: ui.focusShowThaiHint, onToggle: ui.toggleFocusShowThaiHint },
    ipa: { value: ui.focusShowIpa, onToggle: ui.toggleFocusShowIpa },
    translation: { value: ui.focusShowTranslation, onToggle: ui.toggleFocusShowTranslation },
  };
  return {
    key: 'focusDisplay',
    title: t('settings.focusDisplay.title'),
    description: t('settings.focusDisplay.description'),
    items: FOCUS_DISPLAY_ORDER.filter((key) => offered.includes(key)).map((key) => ({
      key,
      kind: 'toggle',
      label: t(`settings.focusDisplay.${key}.label`),
      description: t(`settings.focusDisplay.${key}.description`),
      ...(policy
        ? { value: policy[FOCUS_DISPLAY_FIELDS[key]], onToggle: () => toggle(key) }
        : preferences[key]),
    })),
  };
}
