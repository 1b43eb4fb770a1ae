#include "engine/object/SceneObject.hpp"
#include "kernel/assets/Settings.hpp"

/// Opens the console, its first child, at the start of a scene if the settings ask for that.
class EnableConsole final : public Component {
public:
    DESCRIBED(EnableConsole);
    static constexpr int order = -2000;

protected:
    void OnWake() override
    {
        const auto& children = Owner().GetChildren();
        if (!children.empty()) children.front()->SetActive(Settings::UseConsole());
    }
};

DESCRIBE(EnableConsole) {}
