// The English voice in a thread of its own: it takes about 40 ms for a sentence, and the loader of TypeScript files stays
// out of it. The calls are those of SVOX Pico's C interface.
import { readFileSync } from 'node:fs';
import { basename } from 'node:path';
import { parentPort, workerData } from 'node:worker_threads';

import load from '@echogarden/svoxpico-wasm';

const MEMORY_BYTES = 2_500_000;
const BUSY = 201;
const IDLE = 200;
const BUFFER_BYTES = 256;

const pico = await load();

function check(status, ...allowed) {
  if (status !== 0 && !allowed.includes(status)) throw new Error(`The English voice answers ${status}`);
  return status;
}

function place(text) {
  const bytes = Buffer.from(`${text}\0`);
  const address = pico._malloc(bytes.length);
  pico.HEAPU8.set(bytes, address);
  return { address, length: bytes.length };
}

/** What a call writes to the address that it is given. */
function ask(call, ...args) {
  const answer = pico._malloc(4);
  check(call(...args, answer));
  return pico.HEAP32[answer >> 2];
}

function openEngine() {
  const system = ask(pico._pico_initialize, pico._malloc(MEMORY_BYTES), MEMORY_BYTES);
  const voice = place('voice').address;
  check(pico._pico_createVoiceDefinition(system, voice));
  for (const file of workerData.files) {
    pico.FS.writeFile(basename(file), readFileSync(file));
    const resource = ask(pico._pico_loadResource, system, place(basename(file)).address);
    const name = pico._malloc(32);
    check(pico._pico_getResourceName(system, resource, name));
    check(pico._pico_addResourceToVoiceDefinition(system, voice, name));
  }
  return ask(pico._pico_newEngine, system, voice);
}

const engine = openEngine();
const count = pico._malloc(2);
const type = pico._malloc(2);
const buffer = pico._malloc(BUFFER_BYTES);

function read(text) {
  const samples = [];
  const { address, length } = place(text);
  for (let start = 0; start < length;) {
    check(pico._pico_putTextUtf8(engine, address + start, length - start, count));
    start += pico.HEAP16[count >> 1];
    let status = BUSY;
    while (status === BUSY) {
      status = check(pico._pico_getData(engine, buffer, BUFFER_BYTES, count, type), BUSY, IDLE);
      const end = buffer + pico.HEAP16[count >> 1];
      for (let at = buffer; at < end; at += 2) samples.push(pico.HEAP16[at >> 1] / 32768);
    }
  }
  pico._free(address);
  return Float32Array.from(samples);
}

parentPort.on('message', ({ text, reply }) => reply.postMessage(read(text)));
