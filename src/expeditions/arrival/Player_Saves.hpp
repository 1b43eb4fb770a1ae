#pragma once
#include "engine/object/Component.hpp"

/// Remembers where the player stood at home, also while he is elsewhere. The locator knows it.
class Player_Saves final : public Component {
public:
    DESCRIBED(Player_Saves);
    static constexpr int order = -1;
    struct SaveStruct {
        Vector3 playerPosition;
        DESCRIBED(SaveStruct);
    };

    Vector3 SavePosition() const; ///< where he stands now, as long as nothing is stored
    bool IsFirstLaunch() const { return _isFirstLaunch; }

protected:
    void OnWake() override;

private:
    void Save();

    bool _isFirstLaunch = false;
};
