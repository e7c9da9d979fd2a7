/**
 * Reads the lines of a picture: in the app's own page on the web, in a hidden page on phones. It only says what it
 * found; what a line is to the app stands in src/platform/textRecognition.
 */
(() => {
  const root = new URL('.', document.currentScript.src).href;
  const SPARSE_TEXT = '11'; // also parts a dish from its price

  function loadLibrary() {
    return new Promise((resolve, reject) => {
      const script = document.createElement('script');
      script.src = `${root}tesseract.min.js`;
      script.onload = resolve;
      script.onerror = () => reject(new Error('The text recogniser could not be loaded'));
      document.head.append(script);
      script.remove();
    });
  }

  async function open() {
    if (!globalThis.Tesseract) await loadLibrary();
    // The library only tells its error handler when the language data can't be loaded.
    const worker = await new Promise((resolve, reject) => {
      const options = {
        workerPath: `${root}worker.min.js`,
        corePath: `${root}core`,
        langPath: `${root}data`,
        cacheMethod: 'none',
        errorHandler: (error) => reject(new Error(String(error))),
      };
      globalThis.Tesseract.createWorker('tha', 1, options).then(resolve, reject);
    });
    await worker.setParameters({ tessedit_pageseg_mode: SPARSE_TEXT });
    return worker;
  }

  let opening = null;

  function openOnce() {
    opening ??= open().catch((error) => {
      opening = null; // the next picture tries again
      throw error;
    });
    return opening;
  }

  async function draw(address, scale) {
    const picture = await createImageBitmap(await (await fetch(address)).blob());
    const canvas = document.createElement('canvas');
    canvas.width = Math.max(1, Math.round(picture.width * scale));
    canvas.height = Math.max(1, Math.round(picture.height * scale));
    const context = canvas.getContext('2d');
    context.imageSmoothingQuality = 'high';
    context.drawImage(picture, 0, 0, canvas.width, canvas.height);
    picture.close();
    const file = await new Promise((resolve) => canvas.toBlob(resolve));
    const { width, height } = canvas;
    return { width, height, bytes: new Uint8Array(await file.arrayBuffer()) };
  }

  globalThis.velmarionTextReader = {
    open: openOnce,
    async read(address, scale) {
      const reader = openOnce();
      const worker = await reader;
      const { width, height, bytes } = await draw(address, scale);
      if (reader !== opening) throw new Error('Closed while the picture was drawn');
      const { data } = await worker.recognize(bytes, {}, { text: false, blocks: true });
      const lines = (data.blocks ?? []).flatMap((block) => block.paragraphs.flatMap(({ lines }) => lines));
      return {
        width,
        height,
        lines: lines.map(({ text, confidence, bbox }) => ({ text, confidence, bbox })),
      };
    },
    async close() {
      const worker = opening;
      opening = null;
      await (await worker)?.terminate();
    },
  };
})();
