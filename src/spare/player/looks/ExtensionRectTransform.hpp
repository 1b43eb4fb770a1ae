#pragma once

class Element;

struct ExtensionRectTransform {
    /// Makes the element stretch with its parent from now on. Its present place does not change.
    static void SetAnchorsToCorners(Element& element);
};
