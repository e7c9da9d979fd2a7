export interface HiddenButtonsProps<Name extends string> {
  actions: readonly { name: Name; label: string }[];
  onAction: (name: Name) => void;
}
