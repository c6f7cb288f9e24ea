// All of this plug-in's work is done by its native half.
window.handset.define("com.brisko.hockeyapp.HandsetHockeyApp", function () {
  return {};
});
