/** How the lens fares. Unlike the app's other events, these have properties in lower camel case. */
import { sendEvent } from '@/services/telemetry/events/sendEvent';

export function trackLensOpen(): void {
  sendEvent('lens_open');
}

export function trackLensOcrDone(properties: {
  status: 'empty' | 'ready';
  blockCount: number;
  tokenCount: number;
  tappableCount: number;
  alignQuality: string;
  charCount: number;
}): void {
  sendEvent('lens_ocr_done', { ...properties });
}

export function trackLensOcrFailed(properties: {
  code: string | null;
  message: string;
  kind: string | null;
  /** Null when the recognition itself failed. */
  charCount: number | null;
  blockCount: number | null;
}): void {
  sendEvent('lens_ocr_failed', { ...properties });
}

export function trackLensLineTap(properties: {
  blockIndex: number;
  charCount: number;
  tokenCount: number;
  confidence: number;
}): void {
  sendEvent('lens_line_tap', { ...properties });
}

export function trackLensCaptureFailed(properties: { code: string | null; message: string }): void {
  sendEvent('lens_capture_failed', { ...properties });
}

export function trackLensImageAdoptFailed(properties: {
  source: 'camera' | 'library';
  code: string | null;
  message: string;
}): void {
  sendEvent('lens_image_adopt_failed', { ...properties });
}

export function trackLensSaveFailed(properties: { status: number | null; code: string | null }): void {
  sendEvent('lens_save_failed', { ...properties });
}

export function trackLensCollect(properties: {
  globalWordId: string;
  success: boolean;
  alreadyExists: boolean;
}): void {
  sendEvent('lens_collect', { ...properties });
}
