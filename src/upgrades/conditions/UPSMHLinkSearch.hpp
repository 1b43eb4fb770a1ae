#pragma once
#include "engine/object/Asset.hpp"
#include "kernel/world/KeyReferenceObject.hpp"
#include "upgrades/UPEnumType.hpp"

/// What the camera shows when the player taps a condition about a panel, and the scene has no such panel.
class UPSMHLinkSearch final : public Asset {
public:
    DESCRIBED(UPSMHLinkSearch);
    struct UPLink {
        UPEnumType upType = UPEnumType::None;
        KeyReferenceObject<SceneObject> keyReferenceObject;
        DESCRIBED(UPLink);
    };

    SceneObject* GetUPLink(UPEnumType UPType) const; ///< may be none

private:
    std::vector<UPLink> _uPLinks;
};
