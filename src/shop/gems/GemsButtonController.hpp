#pragma once
#include "engine/object/Component.hpp"
#include "engine/object/SceneEvent.hpp"
#include "upgrades/timer/ISkipForGems.hpp"

class ButtonAttention;
class Text;

/// A button with which the player pays gems. If he has too few, a press opens the shop instead.
class GemsButtonController final : public Component, public ISkipForGems {
public:
    DESCRIBED(GemsButtonController);
    enum class Type : int { Get, Skip, Energy };

    SceneEvent<int> OnConsume;     ///< raised after the payment; passes the price; listeners hand out the goods
    SceneEvent<bool> OnUpdateData; ///< passes whether the player can pay

    /// `adPlacement`: names the video that the player skips by paying.
    void UpdateData(int neededGems, const std::string& adPlacement);
    void Consume();
    void SetNeedTrackRewardOffer() override { _needUpdateTrackRewardOffer = true; }

private:
    void ScreenTrackRewardOffer();
    void UseTrackRewardOffer() const;
    std::string RewardKind() const { return _type == Type::Skip ? "skip_time" : "get_resource"; }

    Type _type = Type::Get;
    std::string _additionalText = "SKIP"; ///< shown after the price; may be empty
    std::string _localizationKey;         ///< translation key of `_additionalText`
    Ref<Text> _gemsCount;
    Ref<ButtonAttention> _animation; ///< may be missing

    bool _needUpdateTrackRewardOffer = false;
    std::string _adPlacement;
    int _neededGems = 0;
};
ENUM_NAMES(GemsButtonController::Type, Get, Skip, Energy)
