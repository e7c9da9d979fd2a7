export { useSheetPanelStyle, useSheetSafeAreaSides } from './sheetLayout';
export * from './sheetMotion';
export { SlidingSheet as SheetShell } from './SlidingSheet';
