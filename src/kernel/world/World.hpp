#pragma once
#include "engine/object/Component.hpp"

/// Root of a game scene, under which features find what stands in it. It remembers the scene in each save, so that the
/// game goes on there.
class World final : public Component {
public:
    DESCRIBED(World);
    static constexpr int order = -100;
    static World* GetActualWorld(); ///< none outside of game scenes

protected:
    void OnWake() override;
    void OnDestroyed() override;

private:
    void SaveScene();

    bool _isSaveScene = true;
};
