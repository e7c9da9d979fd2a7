export interface DeviceInfo {
  osName: string | null;
  osVersion: string | null;
  model: string | null;
}

export interface ScreenSize {
  width: number;
  height: number;
}
