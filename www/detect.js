// The boot loader: loads the phone's or the tablet's build, or says why it can't.
// In the syntax of the oldest browsers, for they are the ones that must read its notice.
(function () {
  // The first text found in the user agent names the platform.
  var platforms = [
    ["like Mac OS X", "ios"],
    ["Mac OS X", "mac os x"],
    ["Windows", "windows"],
    ["Android", "android"],
    ["BlackBerry", "blackberry"],
    ["Linux", "linux"]
  ];

  // Name, least version, pattern of the major and minor version, platforms.
  var browsers = [
    ["Opera Mobile", "12", /Opera Mobi.+?Version\/(\d+)\.(\d+)/, /android/],
    ["Opera", "11.6", /(?:Opera|OPR).(\d+)\.(\d+)/, /mac os x|windows/],
    ["BlackBerry Browser", "10", /BlackBerry.+?Version\/(\d+)\.(\d+)/, /blackberry/],
    ["Internet Explorer", "9.0", /MSIE (\d+)\.(\d+)/, /windows/],
    ["Internet Explorer 11", "11.0", /rv:(\d+)\.(\d+)/, /windows/],
    ["Chrome for Android", "27", /Android.+?Chrome\/(\d+)\.(\d+)/, /android/],
    ["Chrome", "10", /Chrome\/(\d+)\.(\d+)/, /mac os x|windows|linux/],
    ["Firefox for Android", "22", /Android.+?Firefox\/(\d+)\.(\d+)/, /android/],
    ["Firefox", "4.0", /Firefox\/(\d+)\.(\d+)/, /mac os x|windows|linux/],
    ["Safari", "5.1", /Version\/(\d+)\.(\d+)(\.\d)* Safari/, /mac os x/],
    ["Chrome for iOS", "19", /(?:iPod|iPhone|iPad).+?CriOS\/(\d+)\.(\d+)(\.\d+)? Mobile/, /ios/],
    ["Mobile Safari", "5", /(?:iPod|iPhone|iPad).+?Version\/(\d+)\.(\d+)/, /ios/],
    [
      "Mobile Safari (iOS Simulator)",
      "5",
      /(?:iPod|iPhone|iPad).+?AppleWebKit\/(\d+)\.(\d+)(?!.+?Version)/,
      /ios/
    ],
    ["Android Browser", "4", /Android (\d+)\.(\d+)/, /android/]
  ];

  // The app gives the web view this agent when it starts, and meets it again after a reload.
  var ownAgent = /^Mozilla\/5\.0 \((Mobile|Tablet); .*\) \1$/;

  var flashVersion = "10.3";

  // Milliseconds until a silent device counts as a phone, and a silent start as failed.
  var deviceTime = 5000;
  var startTime = 20000;

  detect(navigator.userAgent);

  function detect(agent) {
    var platform = findPlatform(agent);
    var candidates = [];
    for (var i = 0; i < browsers.length; i++) {
      if (!platform || browsers[i][3].test(platform)) candidates.push(browsers[i]);
    }
    if (ownAgent.test(agent) || (platform && isSupported(agent, candidates))) {
      start();
    } else if (/windows|mac os x|linux/.test(platform)) {
      startFlash(candidates);
    } else {
      showUnsupported(candidates);
    }
  }

  function findPlatform(agent) {
    for (var i = 0; i < platforms.length; i++) {
      if (agent.indexOf(platforms[i][0]) >= 0) return platforms[i][1];
    }
    return "";
  }

  function isSupported(agent, candidates) {
    for (var i = 0; i < candidates.length; i++) {
      var found = candidates[i][2].exec(agent);
      var least = candidates[i][1].split(".");
      if (found && (found[1] - least[0] || found[2] - (least[1] || 0)) >= 0) return true;
    }
    return false;
  }

  function start() {
    var timer = setTimeout(showFailed, startTime);
    document.addEventListener("deviceready", askDevice, false);
    if (!window.handset) showFailed();

    function askDevice() {
      var loadOnce = once(loadBuild);
      function loadPhone() {
        loadOnce(false);
      }
      setTimeout(loadPhone, deviceTime);
      try {
        window.handset.exec(loadOnce, loadPhone, "DeviceInfo", "isTablet", []);
      } catch (error) {
        loadPhone();
      }
    }

    function loadBuild(isTablet) {
      loadScript(isTablet ? "index.tablet.js" : "index.mobile.js", function () {
        clearTimeout(timer);
        // The last statement of a build sets this.
        if (window.appStarted) hideFailed();
        else showFailed();
      });
    }
  }

  function startFlash(candidates) {
    loadScript("flash.js", function () {
      if (window.flash && window.flash.hasVersion(flashVersion)) {
        add(document.body, "div").id = "flash";
        window.flash.embed("index.swf", "flash", "100%", "100%", flashVersion);
      } else {
        showUnsupported(candidates.concat([["Flash Player", flashVersion]]));
      }
    });
  }

  function showUnsupported(targets) {
    var notice = add(document.body, "div");
    notice.id = "unsupported";
    add(notice, "div", "You need a modern browser or Adobe Flash to use this application:");
    for (var i = 0; i < targets.length; i++) add(notice, "li", targets[i][0] + " " + targets[i][1] + "+");
    add(notice, "small", navigator.userAgent).style.color = "silver";
  }

  function showFailed() {
    if (document.getElementById("failed")) return;
    var notice = add(document.body, "div");
    notice.id = "failed";
    notice.setAttribute("role", "alert");
    add(notice, "h1", "Error");
    add(notice, "p", "There is a problem starting Vantori. Please try again later.");
    add(notice, "button", "Retry").onclick = function () {
      location.reload();
    };
  }

  function hideFailed() {
    var notice = document.getElementById("failed");
    if (notice) notice.parentNode.removeChild(notice);
  }

  // Calls back once the script has run, or can't be had.
  function loadScript(src, ended) {
    var script = document.createElement("script");
    script.onload = script.onerror = ended = once(ended);
    script.onreadystatechange = function () {
      if (/loaded|complete/.test(script.readyState)) ended();
    };
    script.src = src;
    document.body.appendChild(script);
  }

  function add(parent, tag, text) {
    var element = document.createElement(tag);
    if (text) element.appendChild(document.createTextNode(text));
    parent.appendChild(element);
    return element;
  }

  function once(action) {
    var done = false;
    return function (value) {
      if (done) return;
      done = true;
      action(value);
    };
  }
})();
