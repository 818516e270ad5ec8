// Elements that stand for several: window, list, input and bar. Layout.h describes them.
#pragma once

class LayoutElement;

// Replaces each of them below `root` by the plain elements that it consists of.
void expandCompounds(const LayoutElement& root);
