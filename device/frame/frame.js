// The hardware around the app: a frame to hold it, its buttons, and what the app asks of it.

const sizes = {
  phone: { width: 360, height: 640 },
  tablet: { width: 1024, height: 768 },
};

const desk = element("desk", HTMLElement);
const app = element("app", HTMLIFrameElement);
const home = element("home", HTMLButtonElement);
const turn = element("turn", HTMLButtonElement);
const offline = element("offline", HTMLButtonElement);
const url = element("url", HTMLInputElement);
const calls = element("calls", HTMLOListElement);

let turned = false;

/** The address may be a link out of a letter. The app is opened with it once. */
let link = location.pathname.slice(1) + location.search;
history.replaceState(null, "", `/${location.hash}`);

/** @template {HTMLElement} T @param {string} id @param {new () => T} type @returns {T} */
function element(id, type) {
  const found = document.getElementById(id);
  if (!(found instanceof type)) throw new Error(`No #${id}`);
  return found;
}

const kind = () => (location.hash === "#tablet" ? "tablet" : "phone");

/** Puts the chosen device on the desk and starts the app on it. */
function start() {
  for (const link of document.querySelectorAll("nav a")) {
    if (link.getAttribute("href") === `#${kind()}`) link.setAttribute("aria-current", "true");
    else link.removeAttribute("aria-current");
  }
  calls.replaceChildren();
  turned = false;
  turn.disabled = false;
  home.hidden = true;
  fit();
  app.src = `${kind()}/`;
}

/** Shows the device upright or turned, as large as the desk allows. */
function fit() {
  const size = sizes[kind()];
  const [width, height] = turned ? [size.height, size.width] : [size.width, size.height];
  desk.style.setProperty("--width", String(width));
  desk.style.setProperty("--height", String(height));
  const scale = Math.min(1, (desk.clientWidth - 48) / (width + 28), (desk.clientHeight - 32) / (height + 28));
  desk.style.setProperty("--scale", String(scale));
}

/** Links to the desk of the back end that the app asks. */
async function linkDesk() {
  const settings = await (await fetch("phone/config.live.json")).json();
  element("back-end", HTMLAnchorElement).href = new URL("/", settings.serviceBase).href;
}

/** @param {string} name */
const fire = (name) => app.contentWindow?.handset?.fireDocumentEvent(name);

/** @param {DeviceCall} call */
function showCall({ service, action, args }) {
  const row = document.createElement("li");
  const details = document.createElement("small");
  details.textContent = args.map((value) => JSON.stringify(value)).join(", ");
  row.append(`${service}.${action}`, details);
  calls.append(row);
  calls.scrollTop = calls.scrollHeight;
}

addEventListener("message", ({ source, data }) => {
  if (source !== app.contentWindow) return;
  showCall(data);
  switch (`${data.service}.${data.action}`) {
    case "ScreenOrientation.lock":
      turned = false;
      turn.disabled = true;
      fit();
      break;
    case "App.exitApp":
      app.src = "about:blank";
      home.hidden = false;
  }
});

app.addEventListener("load", () => {
  const open = app.contentWindow?.handleOpenURL;
  if (!link || !open) return;
  open(`vantori://${link}`);
  link = "";
});
addEventListener("hashchange", start);
addEventListener("resize", fit);
home.addEventListener("click", start);
element("back", HTMLButtonElement).addEventListener("click", () => fire("backbutton"));
turn.addEventListener("click", () => {
  turned = !turned;
  fit();
});
offline.addEventListener("click", () => {
  const isOffline = app.dataset.network !== "none";
  app.dataset.network = isOffline ? "none" : "wifi";
  offline.setAttribute("aria-pressed", String(isOffline));
  fire(isOffline ? "offline" : "online");
});
element("launch", HTMLFormElement).addEventListener("submit", (event) => {
  event.preventDefault();
  app.contentWindow?.handleOpenURL?.(url.value);
});

start();
void linkDesk();
