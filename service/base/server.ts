import fs from 'node:fs/promises';
import http from 'node:http';
import path from 'node:path';
import type { Duplex } from 'node:stream';
import zlib from 'node:zlib';
import { promisify } from 'node:util';
import { remedy } from './remedy';

export type Request = {
  method: string;
  path: string;
  query: URLSearchParams;
  headers: http.IncomingHttpHeaders;
  body: Buffer;
  /** The body as JSON; anything else is an empty record. */
  json: () => any; // eslint-disable-line @typescript-eslint/no-explicit-any
  /** Where this service is reached, such as `http://localhost:8100`. */
  origin: string;
};

export type Response =
  | { status?: number; json: unknown }
  | { status?: number; text: string; type?: string }
  | { file: string }
  | { redirect: string }
  | { stream: (response: http.ServerResponse) => void };

/** Answers a request, or leaves it to the next one. */
export type Responder = (request: Request) => Response | undefined | Promise<Response | undefined>;

/** A video; and anything else. */
const largestUpload = 400 << 20;
const largest = 1 << 20;
const types: Record<string, string> = {
  '.html': 'text/html; charset=utf-8', '.js': 'text/javascript', '.css': 'text/css', '.json': 'application/json',
  '.svg': 'image/svg+xml', '.jpg': 'image/jpeg', '.png': 'image/png', '.gif': 'image/gif', '.ico': 'image/x-icon',
  '.mp4': 'video/mp4', '.csv': 'text/csv; charset=utf-8', '.webmanifest': 'application/manifest+json',
  '.woff2': 'font/woff2',
};
const squeezed = new Set(['.html', '.js', '.css', '.json', '.svg', '.csv']);

/** Takes over a connection that asks to become a WebSocket. */
type Upgrade = (request: http.IncomingMessage, socket: Duplex, head: Buffer) => void;

/** An HTTP server for this machine only. */
export const serve = (responders: Responder[], port: number, upgrade: Upgrade): Promise<http.Server> => {
  const server = http.createServer((incoming, outgoing) => {
    answer(responders, incoming, outgoing).catch((error) => {
      console.error(remedy(error) ?? error);
      if (!outgoing.headersSent) outgoing.writeHead(500).end();
      else outgoing.destroy();
    });
  });
  server.on('upgrade', (request, socket, head) => (isForeign(request) ? socket.destroy() : upgrade(request, socket, head)));
  return new Promise((resolve, reject) => {
    server.once('error', reject);
    server.listen(port, '127.0.0.1', () => resolve(server));
  });
};

/** What this machine calls itself. Any other name or number is one that somebody has made lead here. */
const ownNames = ['localhost', '127.0.0.1'];

/** Whether a page of another address asks: only the app itself may act for the person at this machine. */
const isForeign = ({ headers: { origin, host = '' } }: http.IncomingMessage) => {
  if (!ownNames.includes(host.replace(/:\d*$/, ''))) return true;
  return origin !== undefined && (!URL.canParse(origin) || new URL(origin).host !== host);
};

const answer = async (responders: Responder[], incoming: http.IncomingMessage, outgoing: http.ServerResponse) => {
  if (isForeign(incoming)) return void outgoing.writeHead(403).end();
  // No other page may lay the app under something that a person taps.
  outgoing.setHeader('Content-Security-Policy', "frame-ancestors 'self'");
  const body = await read(incoming, incoming.method === 'PUT' ? largestUpload : largest);
  if (!body) return void outgoing.writeHead(413, { Connection: 'close' }).end();
  const origin = `http://${incoming.headers.host}`;
  const url = new URL(origin + incoming.url);
  const request: Request = {
    // Whoever asks for the head alone gets no body: Node sees to that.
    method: incoming.method === 'HEAD' ? 'GET' : (incoming.method ?? 'GET'),
    path: decode(url.pathname),
    query: url.searchParams,
    headers: incoming.headers,
    body,
    json: () => parse(body),
    origin,
  };
  for (const responder of responders) {
    const response = await responder(request);
    if (response) return send(response, request, outgoing);
  }
  outgoing.writeHead(404).end();
};

const send = async (response: Response, request: Request, outgoing: http.ServerResponse) => {
  if ('stream' in response) return response.stream(outgoing);
  if ('redirect' in response) return void outgoing.writeHead(302, { Location: response.redirect }).end();
  if ('file' in response) return sendFile(response.file, request, outgoing);
  const json = 'json' in response;
  outgoing.writeHead(response.status ?? 200, {
    'Content-Type': json ? 'application/json' : (response.type ?? 'text/plain; charset=utf-8'),
    'Cache-Control': 'no-store',
  });
  outgoing.end(json ? JSON.stringify(response.json) : response.text);
};

const sendFile = async (file: string, request: Request, outgoing: http.ServerResponse) => {
  const end = path.extname(file);
  const changed = (await fs.stat(file)).mtime.toUTCString();
  const headers: http.OutgoingHttpHeaders = {
    'Content-Type': types[end] ?? 'application/octet-stream',
    'Last-Modified': changed,
    // A built file's name changes with its content; everything else is asked for again.
    'Cache-Control': /-[\w-]{8}\.(js|css)$/.test(file) ? 'max-age=31536000, immutable' : 'no-cache',
  };
  if (request.headers['if-modified-since'] === changed) return void outgoing.writeHead(304, headers).end();
  if (squeezed.has(end) && request.headers['accept-encoding']?.includes('br')) {
    const bytes = await compressed(file);
    return void outgoing.writeHead(200, { ...headers, 'Content-Encoding': 'br', Vary: 'Accept-Encoding' }).end(bytes);
  }
  const bytes = await fs.readFile(file);
  const [, from, to] = /^bytes=(\d+)-(\d*)$/.exec(request.headers.range ?? '') ?? [];
  if (from === undefined) return void outgoing.writeHead(200, { ...headers, 'Accept-Ranges': 'bytes' }).end(bytes);
  const last = Math.min(to ? Number(to) : bytes.length - 1, bytes.length - 1);
  if (Number(from) > last) return void outgoing.writeHead(416).end();
  outgoing.writeHead(206, { ...headers, 'Content-Range': `bytes ${from}-${last}/${bytes.length}` });
  outgoing.end(bytes.subarray(Number(from), last + 1));
};

const brotli = promisify<zlib.InputType, zlib.BrotliOptions, Buffer>(zlib.brotliCompress);
const squeezedFiles = new Map<string, Promise<Buffer>>();

const compressed = async (file: string) => {
  const { mtimeMs } = await fs.stat(file);
  const key = `${file}:${mtimeMs}`;
  let bytes = squeezedFiles.get(key);
  if (!bytes) {
    const params = { [zlib.constants.BROTLI_PARAM_QUALITY]: 7 };
    bytes = fs.readFile(file).then((content) => brotli(content, { params }));
    squeezedFiles.set(key, bytes);
  }
  return bytes;
};

/** The app's own files; every address without a file is a page of the app. */
export const site = (dir: string): Responder => async ({ method, path: asked }) => {
  if (method !== 'GET') return undefined;
  const file = path.join(dir, path.normalize(asked));
  if (!file.startsWith(dir + path.sep)) return { file: path.join(dir, 'index.html') };
  const isFile = await fs.stat(file).then((stat) => stat.isFile(), () => false);
  if (isFile) return { file };
  return path.extname(file) ? undefined : { file: path.join(dir, 'index.html') };
};

const read = async (incoming: http.IncomingMessage, most: number): Promise<Buffer | undefined> => {
  const parts: Buffer[] = [];
  let size = 0;
  for await (const part of incoming) {
    size += part.length;
    if (size > most) return undefined;
    parts.push(part);
  }
  return Buffer.concat(parts);
};

/** The database ends texts at a null character, so they come without. */
const parse = (body: Buffer) => {
  try {
    return JSON.parse(body.toString(), (_, value) => (typeof value === 'string' ? value.replaceAll('\0', '') : value)) ?? {};
  } catch {
    return {};
  }
};

const decode = (text: string) => {
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
};
