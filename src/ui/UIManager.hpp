#pragma once
#include "engine/object/Component.hpp"

/// Where the game finds the parts of the scene's interface: they stand below it.
class UIManager final : public Component {
public:
    DESCRIBED(UIManager);
    static constexpr int order = -1000;

    static UIManager* GetInstance(); ///< none in a scene without an interface
    /// None when there is none.
    template <class T> static T* GetModule()
    {
        const UIManager* manager = GetInstance();
        return manager ? manager->Owner().GetComponentInChildren<T>(SceneObject::Search::All) : nullptr;
    }

protected:
    void OnWake() override;
};
