// A mouse in place of a finger: lists have no scroll bars that take room, and are dragged.

/** How far a mouse may move and still click. */
const SLACK = 8;

/**
 * @typedef {object} Drag
 * @property {number} x where the mouse was last
 * @property {number} y
 * @property {Element} target
 * @property {"x" | "y"} [axis] known once the mouse has left its place
 * @property {Element | null} [list]
 */

/** @type {Drag | null} */
let drag = null;

const style = document.createElement("style");
style.textContent = "* { scrollbar-width: none }";
document.head.append(style);

addEventListener("pointerdown", (press) => (drag = begin(press)), true); // a select keeps the press to itself
addEventListener("pointermove", (event) => event.buttons && drag && move(drag, event));

/** Leaves the mouse to what it types into, chooses from or selects. @param {PointerEvent} press @returns {Drag | null} */
function begin({ pointerType, button, target, clientX: x, clientY: y }) {
  if (pointerType !== "mouse" || button || !(target instanceof Element)) return null;
  const isTaken = target.matches("input, select") || getComputedStyle(target).userSelect === "text";
  return isTaken ? null : { x, y, target };
}

/** @param {Drag} drag @param {PointerEvent} event */
function move(drag, { pointerId, pointerType, clientX, clientY }) {
  const [across, along] = [drag.x - clientX, drag.y - clientY];
  if (!drag.axis) {
    if (Math.hypot(across, along) <= SLACK) return;
    drag.axis = Math.abs(across) > Math.abs(along) ? "x" : "y";
    drag.list = drag.target.closest(`.scrollable-${drag.axis}`);
    // The browser takes a finger away from the app, too, once it scrolls.
    const cancel = new PointerEvent("pointercancel", {
      pointerId,
      pointerType,
      isPrimary: true,
      bubbles: true,
    });
    if (drag.list) drag.target.dispatchEvent(cancel);
  }
  if (drag.axis === "x") drag.list?.scrollBy(across, 0);
  else drag.list?.scrollBy(0, along);
  [drag.x, drag.y] = [clientX, clientY];
}

export {};
