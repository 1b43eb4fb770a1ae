#pragma once
#include "engine/object/Component.hpp"
#include "engine/time/Ease.hpp"

class ModelRenderer;
class PlayerHouse;

/// A group of models of the player's house that appear together. The local position of each model must be (0, 0, 0).
class HousePart final : public Component {
public:
    DESCRIBED(HousePart);
    /// Walls, big roof (`BRoof`) and small roof (`SRoof`) are each built as a frame first ("Carcass"). The frame
    /// disappears when the finished part is there.
    enum class PartType : int { None, WCarcass, Walls, BRoofCarcass, BRoof, SRoofCarcass, SRoof };
    enum class AnimType : int {
        Carcass, ///< the models bounce in, one after the other
        Walls,   ///< the whole part grows out of the ground
        Floor,   ///< the models drop into place, one after the other
        None     ///< the part is always there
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
    /// Only for `Floor`, where a model grows while it falls: `_fallEase` is for the fall, `_onLandEase` for the growth.
    Ease _fallEase = OutQuad, _onLandEase = OutBack;
    float _duration = 1;      ///< seconds for each model
    float _sequenceDelay = 0; ///< seconds from model to model

    std::vector<Ref<ModelRenderer>> _renderers;
    Ref<PlayerHouse> _playerHouse; ///< none if the part stands in no house
};
ENUM_NAMES(HousePart::PartType, None, WCarcass, Walls, BRoofCarcass, BRoof, SRoofCarcass, SRoof)
ENUM_NAMES(HousePart::AnimType, Carcass, Walls, Floor, None)
