import type { BrowserContext } from "playwright-core";
import sharp from "sharp";

/**
 * A store's pictures are photographs, which the browser decodes beside the page. The drawings of the demo would each
 * stop the page's own thread, longer than the rest of a frame takes.
 */
export async function sendPhotographs(context: BrowserContext): Promise<void> {
  await context.route(/ResizeImage/, async (route) => {
    const response = await route.fetch();
    const body = await sharp(await response.body())
      .jpeg()
      .toBuffer();
    await route.fulfill({ response, contentType: "image/jpeg", body });
  });
}
