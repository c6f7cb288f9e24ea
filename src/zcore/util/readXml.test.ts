import { expect, test } from "vitest";
import { readXml } from "zcore/util/readXml";

test.each([
  ["<a><b:c d:e='1'/></a>", "1"],
  ["<?xml version='1.0'?><!-- <x> --><a xmlns:b='urn:own' f='>'><b:c d:e='2'/></a>", "2"],
  ["<!DOCTYPE a [<!ENTITY x 'y'>]>\n<b:a><b:c d:e='3'/></b:a>", "3"],
])("reads %s", (text, value) => {
  const document = readXml(text);
  expect(document.getElementsByTagName("b:c")[0]?.getAttribute("d:e")).toBe(value);
});

test.each(["", "no markup", "<a><b:c></a>", "<a>&b;</a>"])("refuses %j", (text) => {
  expect(() => readXml(text)).toThrow();
});
