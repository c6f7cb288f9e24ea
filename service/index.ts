import type { IncomingMessage, ServerResponse } from "node:http";
import { text } from "node:stream/consumers";
import { gzipSync } from "node:zlib";
import { listen } from "../tools/listen.js";
import type { DeviceType } from "./contract";
import { type Reply, Service } from "./Service";

export interface Options {
  /** 0 takes a free one. */
  port: number;
  /** Where the app is served; "*" lets every page ask. */
  appOrigin: string;
  now?: () => number;
}

export interface Running {
  port: number;
  url: string;
  close(): void;
}

/** What a page that was opened from its files calls its origin. */
const PACKAGED = /^(null$|file:)/;
const ALLOWED = "Authorization, Content-Type, X-HTTP-Method-Override";

export async function startService({ port, appOrigin, now }: Options): Promise<Running> {
  const service = new Service(appOrigin, now);
  const server = await listen(port, (request, response) => {
    const { origin = "" } = request.headers;
    response.setHeader("Access-Control-Allow-Origin", PACKAGED.test(origin) ? origin : appOrigin);
    response.setHeader("Vary", "Origin, Accept-Encoding");
    if (request.method === "OPTIONS") permit(response);
    else void answer(service, request, response);
  });
  return { url: `http://127.0.0.1:${server.port}`, ...server };
}

/**
 * What the app's `config.live.json` has to say to find the service at this address. A desktop browser can't
 * call itself a tablet, so the address does it.
 */
export function serviceSettings(url: string, appOrigin: string, device: DeviceType = "mobile") {
  const path = "xol/api/v1/";
  const base = device === "tablet" ? `${url}/tablet/` : `${url}/`;
  // The delivery copy has a host name of its own, as in life: a browser opens only six connections to one.
  const delivery = `${base.replace("127.0.0.1", "localhost")}cdn/${path}dataservice`;
  return {
    websiteUrl: appOrigin,
    serviceBase: base + path,
    dataServiceUrl: `${base}${path}dataservice`,
    cdnServiceBase: delivery,
    cdnDataServiceUrl: delivery,
  };
}

function permit(response: ServerResponse): void {
  response.writeHead(204, {
    "Access-Control-Allow-Methods": "GET, POST",
    "Access-Control-Allow-Headers": ALLOWED,
    "Access-Control-Max-Age": "600",
  });
  response.end();
}

async function answer(service: Service, request: IncomingMessage, response: ServerResponse): Promise<void> {
  const body = await text(request).catch(() => null);
  if (body === null) return; // the client has hung up
  const { method = "GET", url: address = "/", headers } = request;
  const origin = `http://${headers.host}`;
  const reply = service.answer({ method, address, headers, body }, origin);
  const packs = String(headers["accept-encoding"]).includes("gzip");
  const ready = reply.ranges ? part(reply, headers.range) : packs ? packed(reply) : reply;
  if (ready.delay) ready.delay(() => send(ready, response));
  else send(ready, response);
}

/** Answers with a part of the body: players ask for a film piece by piece. */
function part(reply: Reply, range: string | undefined): Reply {
  const body = Buffer.from(reply.body ?? "");
  const headers = { "Accept-Ranges": "bytes" };
  const [, first, last] = /^bytes=(\d*)-(\d*)$/.exec(range ?? "") ?? [];
  if (!first && !last) return { ...reply, headers };
  const from = first ? Number(first) : Math.max(0, body.length - Number(last));
  const to = Math.min(first && last ? Number(last) : body.length - 1, body.length - 1);
  if (from > to) return { status: 416, headers: { "Content-Range": `bytes */${body.length}` } };
  return {
    ...reply,
    status: 206,
    headers: { ...headers, "Content-Range": `bytes ${from}-${to}/${body.length}` },
    body: body.subarray(from, to + 1),
  };
}

/** Compresses texts, as every web server does. */
function packed(reply: Reply): Reply {
  if (typeof reply.body !== "string") return reply;
  const headers = { ...reply.headers, "Content-Encoding": "gzip" };
  return { ...reply, headers, body: gzipSync(reply.body) };
}

function send({ status, type, headers, body, drop }: Reply, response: ServerResponse): void {
  if (drop) {
    // Begins an answer, as a browser repeats its request when a reused connection closes without any.
    response.writeHead(200, { "Content-Length": 1 });
    response.flushHeaders();
    response.socket?.end();
    return;
  }
  response.writeHead(status, { ...(type && { "Content-Type": `${type}; charset=utf-8` }), ...headers });
  response.end(body);
}
