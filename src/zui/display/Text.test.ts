import { beforeEach, expect, test } from "vitest";
import { set } from "zcore/set";
import { Node } from "zui/core/Node";
import { Display } from "zui/display/Display";
import "zui/display/DisplayRoot";
import { parseDocument } from "zui/display/markup";
import { Text } from "zui/display/Text";
import { TextTransform } from "zui/display/TextTransform";
import { Layout } from "zui/layout/Layout";
import { Lib } from "zui/Lib";

const WORDS = "One two three four five six seven eight nine ten eleven twelve";

function make(properties: Partial<Text>): Text {
  const text = set(new Text(), properties);
  Lib.display.addChild(text);
  return text;
}

beforeEach(() => {
  for (const child of [...Lib.display]) Lib.display.removeChild(child);
});

test.each([
  ["automatic", {}, "auto", "auto"],
  ["automatic, fixed box given", { width: 50, height: 500 }, "auto", "auto"],
  ["one line of fixed width", { autoSize: false, width: 50 }, 50, "auto"],
  ["wrapping at its width", { multiline: true, wrap: true, width: 100 }, 100, "lines"],
  ["a fixed box", { autoSize: false, multiline: true, wrap: true, width: 100, height: 30 }, 100, 30],
])("%s: has the right size", (_, properties, width, height) => {
  const text = make({ value: WORDS, size: 20, ...properties });
  const { clientWidth, clientHeight } = text.element; // before: nothing is written yet
  expect([clientWidth, clientHeight]).toEqual([0, 0]);
  expect(text.width).toBe(width === "auto" ? text.element.clientWidth : width);
  expect(text.height).toBe(typeof height === "string" ? text.element.clientHeight : height);
  if (width === "auto") expect(text.width).toBeGreaterThan(400);
  if (height === "lines") expect(text.height).toBeGreaterThan(100);
});

test("is measured while it is detached or hidden, and stays where it was", () => {
  const shown = make({ value: WORDS });
  const holder = document.createElement("div");
  holder.style.display = "none";
  document.body.append(holder);
  for (const [parent, ...leadings] of [[null, 3, 4] as const, [holder, 5, 6] as const]) {
    const texts = leadings.map((leading) => set(new Text(), { value: WORDS, leading }));
    for (const text of texts) parent?.prepend(text.element); // measured in another order
    expect(texts.map((text) => text.width)).toEqual([shown.width, shown.width]);
    expect(texts.map((text) => text.element.parentNode)).toEqual([parent, parent]);
    if (parent) expect([...parent.childNodes]).toEqual(texts.reverse().map((text) => text.element));
  }
  holder.remove();
});

test("anchors follow the measured size within the same pass", () => {
  const text = make({ value: "short", left: 0, right: 0, bottom: 10 });
  const centred = make({ value: "short", centerX: 0.5 });
  Node.validator.validate();
  expect(text.width).toBeLessThan(100);
  expect(text.y).toBe(Lib.display.height - 10 - text.height);
  expect(centred.x).toBe(Math.round((Lib.display.width - centred.width) / 2));
  centred.value = "much longer than before";
  Node.validator.validate();
  expect(centred.width).toBeGreaterThan(200);
  expect(centred.x).toBe(Math.round((Lib.display.width - centred.width) / 2));
});

test("what stands below a text makes room for all its lines when the parent narrows", () => {
  const column = set(new Display(), { width: 600, resizeY: true });
  const story = column.addChild(new Text(), { value: WORDS, multiline: true, wrap: true, left: 0, right: 0 });
  column.addChild(new Display(), { height: 10 });
  column.layout = new Layout();
  Lib.display.addChild(column);
  Node.validator.validate();
  for (const width of [150, 300, 100]) {
    column.width = width;
    Node.validator.validate();
    expect(column.height).toBe(story.element.clientHeight + 10);
  }
});

test("another look gives another size", () => {
  const text = make({ value: "one\ntwo\nthree" });
  const sizes = [text.width];
  const looks: Partial<Text>[] = [
    { bold: true },
    { letterSpacing: 5 },
    { transform: TextTransform.Uppercase },
    { size: 48 },
  ];
  for (const look of looks) {
    set(text, look);
    sizes.push(text.width);
  }
  expect(sizes).toEqual([...new Set(sizes)].sort((a, b) => a - b));
  text.leading = 12;
  expect(text.height).toBe(180);
});

test("is cut to one line or to several, and whole again with the next value", () => {
  const text = make({ width: 150, size: 20 });
  text.truncate(WORDS);
  const line = text.height;
  expect([text.width, text.element.scrollWidth > 150]).toEqual([150, true]);
  text.truncate(WORDS, 2);
  expect(text.height).toBe(2 * line);
  for (const laidOut of [false, true]) text.setLaidOut(laidOut);
  expect(text.element.clientHeight).toBe(2 * line);
  text.truncate("One", 2);
  expect(text.height).toBe(line);
  text.truncate(WORDS, 2, " more");
  expect(text.height).toBe(2 * line);
  expect(text.value).toMatch(/^One two three.* more$/);
  text.value = WORDS;
  expect(text.height).toBeGreaterThan(3 * line);
});

test.each(["It’s Alive", ""])("a truncated text doesn't change the width of others: '%s'", (value) => {
  const cut = make({ width: 200 });
  cut.truncate(value);
  expect(cut.width).toBe(200);
  const whole = make({ value });
  expect(whole.width).toBe(whole.element.clientWidth);
  expect(whole.width).toBeLessThan(150);
});

test.each([
  ["given", { width: 150 }, 150],
  ["left by its parent", { left: 0, right: 10 }, window.innerWidth - 10],
])("a text shown whole is truncated to the width %s", (_, place, width) => {
  const text = make({ value: WORDS, ...place });
  expect(text.width).toBeGreaterThan(400);
  text.truncate(WORDS);
  expect(text.width).toBe(width);
  Node.validator.validate();
  expect(text.element.clientWidth).toBe(width);
});

test("holds no children", () => {
  expect(() => new Text().addChild(new Text())).toThrow("You can not add children to text fields.");
});

test.each([
  ["Tom & Jerry <3", "Tom &amp; Jerry &lt;3"],
  ["a\nb", "a<br>b"],
  ["<b>5</b> of 7&nbsp;&copy", "<b>5</b> of 7&nbsp;&amp;copy"],
  [`<img src="x" onerror="hit()">`, `&lt;img src="x" onerror="hit()"&gt;`],
  ["<script>hit()</script>", "&lt;script&gt;hit()&lt;/script&gt;"],
  [`<b onclick="hit()" class="x">b</b>`, "<b>b</b>"],
  [`<b title="<img src=x onerror=hit()>">b</b>`, "<b>b</b>"],
  [`<a href="javascript:hit()">a</a>`, "<a>a</a>"],
  [`<a href="https://a.example/">a</a>`, `<a href="https://a.example/" rel="noopener" target="_blank">a</a>`],
  [
    `<span style="color: red; position: fixed; background: url(//x)">s</span>`,
    `<span style="color: red;">s</span>`,
  ],
  [
    "<strong style='width: 100px; display: inline-block;'>Cast</strong>",
    `<strong style="width: 100px; display: inline-block;">Cast</strong>`,
  ],
  ["<b><svg onload=hit()>x", "<b>&lt;svg onload=hit()&gt;x</b>"],
])("%s reaches the page as %s", (value, expected) => {
  const text = make({ value });
  Node.validator.validate();
  expect(text.element.innerHTML).toBe(expected);
});

test.each([
  ["<h2>a</h2><ul><li>b</ul>", "<h2>a</h2><ul><li>b</li></ul>"],
  [`<table><tr><td width=9 onclick="hit()">a`, "<table><tbody><tr><td>a</td></tr></tbody></table>"],
  ["<center>a<blink>b</blink></center>", "ab"],
  ["<script>hit()</script><style>*{}</style><svg onload=hit()></svg><iframe srcdoc=x></iframe>a", "a"],
  [`<form action="https://a.example/"><button>b</button></form>`, ""],
  [`<img src="https://a.example/b.png" onerror="hit()">`, `<img alt="" src="https://a.example/b.png">`],
  [`<img src="javascript:hit()" alt="b">`, `<img alt="b">`],
  [`<a href="/list/a">a</a><a href="//b.example/">b</a>`, `<a href="/list/a">a</a><a>b</a>`],
  [`<a href="java&#10;script:hit()">a</a>`, "<a>a</a>"],
])("of a document, %s reaches the page as %s", (html, expected) => {
  const page = document.createElement("div");
  page.append(parseDocument(html));
  expect(page.innerHTML).toBe(expected);
});
