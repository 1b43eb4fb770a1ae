#pragma once
#include "engine/object/Component.hpp"
#include "engine/time/Ease.hpp"

class ModelRenderer;
class PlayerHouse;

/// Some models among the looks of the player's house that come together. Each of them stands at its local origin.
class HousePart final : public Component {
public:
    DESCRIBED(HousePart);
    /// Walls, the big roof and the small one each follow their frame, which then goes.
    enum class PartType : int { None, WCarcass, Walls, BRoofCarcass, BRoof, SRoofCarcass, SRoof };
    enum class AnimType : int {
        Carcass, ///< model after model bounces in
        Walls,   ///< it grows out of the ground
        Floor,   ///< model after model drops into place
        None     ///< it is just there, and never hidden
    };

    PartType partType() const { return _partType; }
    const std::vector<Ref<ModelRenderer>>& renderers() const { return _renderers; }
    void HideMesh() const;
    void StartAnimations();

protected:
    void OnWake() override { AddHousePart(); }
    void OnFirstFrame() override { HousePartCheck(); }

private:
    void AddHousePart();
    void HousePartCheck() const;
    void GrowWalls();
    Routine PopInOneByOne();
    void HideOwnFrames() const;
    void KnockAfter(float seconds) const;

    PartType _partType = PartType::None;
    AnimType _animType = AnimType::Carcass;
    Ease _fallEase = OutQuad, _onLandEase = OutBack; ///< of `Floor`: its way down, and its size
    float _duration = 1;                             ///< seconds for each model
    float _sequenceDelay = 0;                        ///< seconds from model to model

    std::vector<Ref<ModelRenderer>> _renderers;
    Ref<PlayerHouse> _playerHouse; ///< none in a preview
};
ENUM_NAMES(HousePart::PartType, None, WCarcass, Walls, BRoofCarcass, BRoof, SRoofCarcass, SRoof)
ENUM_NAMES(HousePart::AnimType, Carcass, Walls, Floor, None)
