import { expect, test, vi } from "vitest";
import { StepByStep } from "zui/core/StepByStep";
import { Lib } from "zui/Lib";

test("shows the present state first, then does a step a frame; new steps replace the old ones", () => {
  const now = vi.spyOn(performance, "now").mockReturnValue(0);
  const done: string[] = [];
  const slow = (name: string) => () => {
    done.push(name);
    now.mockReturnValue(performance.now() + 100);
  };
  const work = new StepByStep();
  work.begin(["a", "b"].map(slow));
  Lib.frameRendered.dispatch();
  expect(done).toEqual([]);
  Lib.frameRendered.dispatch();
  expect(done).toEqual(["a"]);
  Lib.inFrame = true; // the running frame draws the present state
  work.begin(["c", "d", "e"].map(slow));
  Lib.inFrame = false;
  Lib.frameRendered.dispatch();
  expect(done).toEqual(["a", "c"]);
  work.finish();
  expect(done).toEqual(["a", "c", "d", "e"]);
  work.begin([slow("f")]);
  work.stop();
  for (let frame = 0; frame < 2; frame++) Lib.frameRendered.dispatch();
  expect(done).not.toContain("f");
  now.mockRestore();
});
