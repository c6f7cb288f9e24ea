import { row } from "toolkit/arrange";
import { looks, text } from "toolkit/look";
import { PageButton } from "toolkit/PageButton";
import { Section } from "toolkit/Section";
import { VantoriActionButton } from "vantori/view/control/VantoriActionButton";
import { set } from "zcore/set";

export function buttons(): Section {
  const count = text("Nothing tapped yet", looks.note, { role: "status" });
  let taps = 0;
  const tapped = () => (count.value = taps++ ? `Tapped ${taps} times` : "Tapped once");
  const off = new PageButton("Disabled", tapped);
  off.enabled = false;
  const product = set(new VantoriActionButton(), { data: "Watch now" });
  product.actioned.add(tapped);
  return new Section(
    "Buttons",
    "They act when the finger is lifted over them. Slide off, and nothing happens.",
    [
      row(8, new PageButton("Strong", tapped, "strong"), new PageButton("Plain", tapped), off, product),
      count,
    ],
  );
}
