import type { Shot } from '@/platform/camera/CameraPreview';

export type SnapLog = ReturnType<typeof createSnapLog>;

/** Console lines that show, on a device, where a slow snap lost its time. */
export function createSnapLog() {
  let pressedAt: number | null = null;

  /** With the time since the shutter. Before the first press there is nothing to measure, unless `unpressed` stands in. */
  function step(what: string, unpressed?: number): void {
    const ms = pressedAt === null ? unpressed : Date.now() - pressedAt;
    if (ms !== undefined) console.warn(`[cap-camera-T] +${ms}ms ${what}`);
  }

  return {
    step,
    shutterPressed() {
      pressedAt = Date.now();
      step('shutter pressed');
    },
    shotTaken({ uri = '', previewUri, previewBase64 = '' }: Shot) {
      step('native capture resolved');
      const preview = `previewUri=${previewUri ? 'yes' : 'NO!'} previewBase64Len=${previewBase64.length}`;
      console.warn(`[cap-camera] shot uri=${uri.slice(-28)} ${preview}`);
    },
    rendered(phase: string, picture: string | undefined, stamp: string | undefined) {
      const has = (uri: string | undefined) => (uri ? 'yes' : 'no');
      step(`render: phase=${phase} capturedUri=${has(picture)} stampUri=${has(stamp)}`, 0);
    },
  };
}
