// Flash for desktop browsers that can't run the app itself.
window.flash = {
  hasVersion: function (wanted) {
    var found = /(\d+)\D+(\d+)/.exec(this.version());
    var least = wanted.split(".");
    return !!found && (found[1] - least[0] || found[2] - least[1]) >= 0;
  },

  version: function () {
    try {
      return new window.ActiveXObject("ShockwaveFlash.ShockwaveFlash").GetVariable("$version");
    } catch (error) {
      var plugin = navigator.plugins && navigator.plugins["Shockwave Flash"];
      return plugin ? plugin.description : "";
    }
  },

  embed: function (movie, id, width, height, version) {
    if (!this.hasVersion(version)) return;
    var object = document.createElement("object");
    object.type = "application/x-shockwave-flash";
    object.width = width;
    object.height = height;
    object.data = movie;
    document.getElementById(id).appendChild(object);
  }
};
