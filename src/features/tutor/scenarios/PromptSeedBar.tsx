import type { ReactNode } from 'react';
import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { BareButton } from '@/ui/buttons/BareButton';
import { VelmarionIcon, type VelmarionIconName } from '@/ui/icons/VelmarionIcon';
import { Text } from '@/ui/text/Text';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import type { CustomScenario } from '../types';
import {
  BUILT_IN_PROMPT_SEEDS,
  openingOf,
  PROMPT_SEED_GROUP_ICONS,
  PROMPT_SEED_GROUPS,
  type PromptSeedGroup,
} from './promptSeeds';

interface PromptSeedBarProps {
  /** Topics of the learner's own come without a group. */
  onSelect: (text: string, group?: PromptSeedGroup) => void;
  customSeeds?: CustomScenario[];
}

/** Topics to begin a chat with. */
export function PromptSeedBar({ onSelect, customSeeds = [] }: PromptSeedBarProps) {
  const { t } = useTranslation('conversation');
  const { surface } = useAppTheme();
  const textOf = t as (key: string) => string;
  return (
    <View
      testID="conversation-prompt-seed-bar"
      style={{ width: '100%', maxWidth: 768, alignSelf: 'center', gap: 20 }}
    >
      {PROMPT_SEED_GROUPS.map((group) => (
        <SeedGroup
          key={group}
          icon={PROMPT_SEED_GROUP_ICONS[group]}
          label={textOf(`promptSeed.builtIn.${group}.label`)}
        >
          {BUILT_IN_PROMPT_SEEDS[group].map(({ key, icon }) => {
            const text = textOf(`promptSeed.builtIn.${group}.${key}`);
            return (
              <SeedChip
                key={key}
                testID={`seed-${group}-${key}`}
                icon={icon}
                text={text}
                onPress={() => onSelect(text, group)}
              />
            );
          })}
        </SeedGroup>
      ))}
      {customSeeds.length > 0 && (
        <SeedGroup icon="bookmark" label={t('promptSeed.myCustom')}>
          {customSeeds.map((scenario) => (
            <SeedChip
              key={scenario.id}
              testID={`seed-custom-${scenario.id}`}
              icon="forum"
              iconColor={surface.mutedText}
              text={scenario.name}
              onPress={() => onSelect(openingOf(scenario))}
            />
          ))}
        </SeedGroup>
      )}
    </View>
  );
}

interface SeedGroupProps {
  icon: VelmarionIconName;
  label: string;
  children: ReactNode;
}

function SeedGroup({ icon, label, children }: SeedGroupProps) {
  return (
    <View style={{ gap: 10 }}>
      <CategoryLabel icon={icon}>{label}</CategoryLabel>
      <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 8 }}>{children}</View>
    </View>
  );
}

export function CategoryLabel({ icon, children }: { icon: VelmarionIconName; children: string }) {
  const { surface } = useAppTheme();
  return (
    <View style={{ flexDirection: 'row', alignItems: 'center', gap: 8 }}>
      <IconTile icon={icon} size={24} color={surface.mutedText} />
      <Text
        accessibilityRole="header"
        aria-level={2}
        style={{ flexShrink: 1, fontSize: 13, fontWeight: '600', color: surface.mutedText }}
      >
        {children}
      </Text>
    </View>
  );
}

function IconTile({ icon, size, color }: { icon: VelmarionIconName; size: number; color: string }) {
  const { surface } = useAppTheme();
  return (
    <View
      style={{
        width: size,
        height: size,
        borderRadius: 8,
        alignItems: 'center',
        justifyContent: 'center',
        backgroundColor: surface.muted,
      }}
    >
      <VelmarionIcon name={icon} size={size * 0.6} color={color} accessibilityLabel="" />
    </View>
  );
}

interface SeedChipProps {
  icon: VelmarionIconName;
  iconColor?: string;
  text: string;
  onPress: () => void;
  testID: string;
}

export function SeedChip({ icon, iconColor, text, onPress, testID }: SeedChipProps) {
  const { surface } = useAppTheme();
  return (
    <BareButton
      testID={testID}
      onPress={onPress}
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        gap: 8,
        maxWidth: '100%',
        minHeight: 44,
        paddingVertical: 4,
        paddingLeft: 8,
        paddingRight: 12,
        borderRadius: 16,
        borderWidth: 1,
        borderColor: surface.border,
        backgroundColor: surface.cardBackground,
      }}
    >
      <IconTile icon={icon} size={28} color={iconColor ?? surface.text} />
      <ThaiRNText style={{ flexShrink: 1, fontSize: 14, color: surface.text }}>{text}</ThaiRNText>
    </BareButton>
  );
}
