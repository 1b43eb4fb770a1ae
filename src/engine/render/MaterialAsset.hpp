#pragma once
#include "engine/object/Asset.hpp"
#include "engine/render/Material.hpp"

/// A look with a name, such as "Deep Sand", for things that change from one look to another.
class MaterialAsset final : public Asset {
public:
    DESCRIBED(MaterialAsset);
    Color color; ///< multiplies all colours of the model
    float alpha = 1;
    float flash = 0; ///< how far all colours are replaced by `flashColor`, 0 to 1
    Color flashColor;

    Material Get() const;
};
