import { build } from "./build.js";
import { serve } from "./serve.js";

await build();
console.log((await serve({ port: Number(process.env.PORT ?? 8080) })).url);
