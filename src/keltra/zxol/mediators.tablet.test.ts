import "./mediators.test";
