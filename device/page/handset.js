// A phone or a tablet for the desktop browser: the bridge that a packaged app gets from its shell.
(() => {
  const isTablet = location.pathname.includes("/tablet/");
  let ready = false;

  window.deviceCalls = [];

  const answers = {
    DeviceInfo: { isTablet: () => isTablet },
  };

  window.handset = {
    exec(success, error, service, action, args) {
      const call = { service, action, args: args ?? [] };
      window.deviceCalls.push(call);
      if (parent !== window) parent.postMessage({ deviceCall: call }, location.origin);
      const answer = answers[service]?.[action]?.(...call.args);
      setTimeout(() => success?.(answer));
    },
    fireDocumentEvent(name) {
      document.dispatchEvent(new Event(name));
    },
  };

  const listen = document.addEventListener;
  document.addEventListener = function (name, listener, options) {
    listen.call(document, name, listener, options);
    if (name === "deviceready" && ready) setTimeout(() => listener.call(document, new Event(name)));
  };

  addEventListener("DOMContentLoaded", () => {
    handset.fireDocumentEvent("deviceready");
    ready = true;
  });
})();
