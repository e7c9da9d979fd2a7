import { nativeBackButton } from '@/ui/header/nativeHeaderButtons';

interface HeaderLeftProps {
  canGoBack?: boolean;
  tintColor?: string;
}

const { headerLeft } = nativeBackButton();

/** The button that the router draws in browsers is named in English, whatever label it gets. */
export const backButtonOptions = (_label: string) => ({
  headerLeft: ({ canGoBack, tintColor }: HeaderLeftProps) => (canGoBack ? headerLeft({ tintColor }) : null),
  headerLeftContainerStyle: { paddingStart: 16 },
});
