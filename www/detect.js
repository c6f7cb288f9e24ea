// The boot loader: chooses the phone's or the tablet's build, or says why there is none.
// Written in the syntax of the oldest browsers, since they are the ones that must read its notice.
(function () {
  // The first text found in the user agent names the platform.
  var platforms = [
    ["like Mac OS X", "ios"],
    ["Mac OS X", "mac os x"],
    ["Windows", "windows"],
    ["Android", "android"],
    ["BlackBerry", "blackberry"],
    ["Linux", "linux"],
  ];

  // name, least version, pattern of its major and minor version, platforms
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
    ["Safari", "5.1", /Version\/(\d+)\.(\d+)(\.\d)*\ Safari/, /mac os x/],
    ["Chrome for iOS", "19", /(?:iPod|iPhone|iPad).+?CriOS\/(\d+)\.(\d+)(\.\d+)? Mobile/, /ios/],
    ["Mobile Safari", "5", /(?:iPod|iPhone|iPad).+?Version\/(\d+)\.(\d+)/, /ios/],
    [
      "Mobile Safari (iOS Simulator)",
      "5",
      /(?:iPod|iPhone|iPad).+?AppleWebKit\/(\d+)\.(\d+)(?!.+?Version)/,
      /ios/,
    ],
    ["Android Browser", "4", /Android (\d+)\.(\d+)/, /android/],
  ];

  // The app gives the web view this agent when it starts, and meets it again after a reload.
  var ownAgent = /^Mozilla\/5\.0 \((Mobile|Tablet); .*\) \1$/;

  var flashVersion = "10.3";

  function detect(agent) {
    var platform = "";
    for (var i = 0; i < platforms.length && !platform; i++) {
      if (agent.indexOf(platforms[i][0]) >= 0) platform = platforms[i][1];
    }
    var candidates = [];
    for (i = 0; i < browsers.length; i++) {
      if (browsers[i][3].test(platform)) candidates.push(browsers[i]);
    }
    if (ownAgent.test(agent) || isSupported(agent, candidates)) {
      document.addEventListener("deviceready", askDevice, false);
    } else if (/windows|mac os x|linux/.test(platform)) {
      loadScript("flash.js", function () {
        tryFlash(candidates);
      });
    } else {
      showUnsupported(candidates);
    }
  }

  function isSupported(agent, candidates) {
    for (var i = 0; i < candidates.length; i++) {
      var found = candidates[i][2].exec(agent);
      var least = candidates[i][1].split(".");
      if (found) {
        var more = found[1] - least[0] || found[2] - (least[1] || 0);
        if (more >= 0) return true;
      }
    }
    return false;
  }

  function askDevice() {
    window.handset.exec(loadBuild, null, "DeviceInfo", "isTablet", []);
  }

  function loadBuild(isTablet) {
    loadScript(isTablet ? "index.tablet.js" : "index.mobile.js");
  }

  function loadScript(src, loaded) {
    var script = document.createElement("script");
    script.src = src;
    script.onload = loaded;
    document.body.appendChild(script);
  }

  function tryFlash(candidates) {
    showUnsupported(candidates.concat([["Flash Player", flashVersion]]));
  }

  function showUnsupported(targets) {
    var notice = document.createElement("div");
    notice.id = "unsupported";
    add(notice, "div", "You need a modern browser or Adobe Flash to use this application:");
    for (var i = 0; i < targets.length; i++) add(notice, "li", targets[i][0] + " " + targets[i][1] + "+");
    var agent = add(notice, "small", navigator.userAgent);
    agent.style.color = "silver";
    document.body.appendChild(notice);
  }

  function add(parent, tag, text) {
    var element = document.createElement(tag);
    element.appendChild(document.createTextNode(text));
    parent.appendChild(element);
    return element;
  }

  detect(navigator.userAgent);
})();
