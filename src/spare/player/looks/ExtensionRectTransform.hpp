#pragma once

class Element;

struct ExtensionRectTransform {
    /// The element keeps its place, and from now on stretches with the one around it.
    static void SetAnchorsToCorners(Element& element);
};
