import * as Texts from "vantori/style/textStyles";

/**
 * The product's text styles. Each returns the text, so that they chain:
 *
 *     Texts.multilined(Texts.white(Texts.body(text)));
 */
export { Texts };
