import { createInterface } from 'node:readline';
import type { Readable } from 'node:stream';

const lines: string[] = [];

/** Reads along what the service tells: every mail and text message that it would send. */
export const readAlong = (output: Readable) => createInterface({ input: output }).on('line', (line) => lines.push(line));

/** The latest message that matches, once it has come: the part in brackets. */
export const received = async (message: RegExp): Promise<string> => {
  for (let tries = 0; tries < 100; tries++) {
    const found = lines.findLast((line) => message.test(line));
    if (found) return message.exec(found)![1];
    await new Promise((resolve) => setTimeout(resolve, 100));
  }
  throw new Error(`no message like ${message}`);
};
