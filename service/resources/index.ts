import { catalogue } from "./catalogue";
import type { Resources } from "./Resources";
import { startUp } from "./startUp";

export const resources: Partial<Resources> = { ...startUp, ...catalogue };
