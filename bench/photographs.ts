import type { BrowserContext, Route } from "playwright-core";
import sharp from "sharp";

const photographs = new Map<string, Promise<Buffer>>();

/**
 * A store's pictures are photographs, which the browser decodes beside the page. The drawings of the demo would each
 * stop the page's own thread, longer than the rest of a frame takes.
 */
export async function sendPhotographs(context: BrowserContext): Promise<void> {
  await context.route(/ResizeImage/, async (route) => {
    const url = route.request().url();
    const photograph = photographs.get(url) ?? photographed(route);
    photographs.set(url, photograph);
    await route.fulfill({ contentType: "image/jpeg", body: await photograph });
  });
}

async function photographed(route: Route): Promise<Buffer> {
  const response = await route.fetch();
  return sharp(await response.body())
    .jpeg()
    .toBuffer();
}
