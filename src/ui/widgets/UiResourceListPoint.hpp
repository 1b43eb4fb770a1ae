#pragma once
#include "engine/object/Component.hpp"

/// Marks where the list of carried items stands, for icons that fly there. Found through `DiNodeExternal`.
class UiResourceListPoint final : public Component {
public:
    DESCRIBED(UiResourceListPoint);
};
