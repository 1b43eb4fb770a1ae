#pragma once
#include "engine/object/Component.hpp"

/// Remembers where the player stood at home, also while he is elsewhere. Found through `DiNodeExternal`.
class Player_Saves final : public Component {
public:
    DESCRIBED(Player_Saves);
    static constexpr int order = -1;
    struct SaveStruct {
        Vector3 playerPosition;
        DESCRIBED(SaveStruct);
    };

    Vector3 SavePosition() const; ///< the saved position, or his present one if none is saved yet
    bool IsFirstLaunch() const { return _isFirstLaunch; }

protected:
    void OnWake() override;

private:
    void Save();

    bool _isFirstLaunch = false;
};
