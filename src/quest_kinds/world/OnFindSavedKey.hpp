#pragma once
#include "quests/conditions/Condition.hpp"

/// Waits until a value that all scenes share has a certain text; `Set_SaveKey` writes one.
class OnFindSavedKey final : public Condition {
public:
    DESCRIBED(OnFindSavedKey);
    /// To be raised, with key and value, by whoever has written one.
    static inline Event<const std::string&, const std::string&> OnSaveKey;

    void InitCondition(SceneObject& owner) override;

private:
    void Check();

    std::string _key, _value;
};
