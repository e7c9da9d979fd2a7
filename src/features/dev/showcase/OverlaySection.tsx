import { useState } from 'react';

import { ProgressSection } from '@/features/lessonKit/session/ProgressSection';
import { SecondaryPressable } from '@/ui/buttons/SecondaryPressable';
import { ActionSheetModal } from '@/ui/sheet/ActionSheetModal';
import { SheetShell } from '@/ui/sheet/SheetShell';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { Section } from './Section';

type Overlay = 'sheet' | 'actions' | 'single-select';

const BUTTONS: { overlay: Overlay; label: string }[] = [
  { overlay: 'sheet', label: '打开 SheetShell' },
  { overlay: 'actions', label: '打开 ActionSheetModal' },
  { overlay: 'single-select', label: '打开 ActionSheetModal（单选）' },
];

const SOURCE_LANGUAGES = ['中文', '英语', '泰语'];

export function OverlaySection() {
  const { surface } = useAppTheme();
  const [open, setOpen] = useState<Overlay | null>(null);
  const [language, setLanguage] = useState(SOURCE_LANGUAGES[0]);
  const close = () => setOpen(null);
  return (
    <Section title="进度 / 浮层">
      <ProgressSection label="学习进度" current={3} total={8} />
      {BUTTONS.map(({ overlay, label }) => (
        <SecondaryPressable
          key={overlay}
          testID={`v3-showcase-open-${overlay}`}
          onPress={() => setOpen(overlay)}
        >
          {label}
        </SecondaryPressable>
      ))}

      <SheetShell visible={open === 'sheet'} onRequestClose={close} title="复习设置">
        <Text style={{ padding: 16, fontSize: 15, color: surface.text }}>
          底部面板上方两角的圆角是 32，标题用展示标题样式。
        </Text>
      </SheetShell>
      <ActionSheetModal
        visible={open === 'single-select'}
        onClose={close}
        title="源语言"
        cancelLabel="取消"
        actions={SOURCE_LANGUAGES.map((label) => ({
          label,
          selected: label === language,
          onPress: () => {
            setLanguage(label);
            close();
          },
        }))}
      />
      <ActionSheetModal
        visible={open === 'actions'}
        onClose={close}
        title="词单操作"
        cancelLabel="取消"
        actions={[
          { label: '重命名', icon: 'edit', onPress: close },
          { label: '删除', icon: 'delete', destructive: true, onPress: close },
        ]}
      />
    </Section>
  );
}
