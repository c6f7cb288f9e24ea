import { HttpLoader } from "zloader/HttpLoader";

export class StringLoader extends HttpLoader {}
