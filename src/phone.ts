import { Main } from "Main";

Main.main();
window.appStarted = true;
