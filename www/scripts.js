// What the page offers before the app starts: animation frames, and the launch URL.
// Plain old syntax: this runs before the boot loader has looked at the browser.

window.requestAnimationFrame =
  window.requestAnimationFrame ||
  window.webkitRequestAnimationFrame ||
  window.mozRequestAnimationFrame ||
  window.msRequestAnimationFrame ||
  window.oRequestAnimationFrame ||
  function (callback) {
    window.setTimeout(function () {
      callback();
    }, 16);
  };

/** The phone calls this with the URL that opened the app or brought it back. */
window.handleOpenURL = function (url) {
  window.launchUrl = url;
  if (window.handset) window.handset.fireDocumentEvent("launchurl");
};
