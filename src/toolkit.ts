import "compat";
import "zui/display/DisplayRoot";
import { Text } from "zui/display/Text";
import { Lib } from "zui/Lib";

const title = new Text();
title.value = "Toolkit";
title.color = 0xffffff;
title.left = title.top = 20;
Lib.display.addChild(title);
