#pragma once
#include "engine/object/Describe.hpp"

class SceneObject;
class Sprite;

enum class ISkinType : int { item, wear, character };
ENUM_NAMES(ISkinType, item, wear, character)

/// A skin that the player can own. He can see a preview before he gets it.
class ISkin {
public:
    virtual ~ISkin() = default;
    virtual ISkinType GetSkinType() const = 0;
    virtual void UnlockSkin(bool unlock) = 0;
    virtual std::string GetName() const = 0;
    virtual Sprite* GetIcon() const = 0;
    virtual Sprite* GetProgressIcon() const = 0;
    virtual SceneObject& InstantiatePreview() const = 0;
    virtual const SceneObject* GetPreview() const = 0; ///< template of the skin's preview; may be none
    virtual const SceneObject* GetTemplate() const = 0;
    /// The additional data with this index, if it is of type T.
    template <class T> T* GetAdditionalData(int dataIndex) const { return dynamic_cast<T*>(GetData(dataIndex)); }

protected:
    virtual Object* GetData(int) const { return nullptr; }
};

/// Stands on the preview of something to wear, and puts it onto the character's preview.
class IPreview {
public:
    virtual ~IPreview() = default;
    /// `target`: the character's preview.
    virtual void SetWearPreview(const ISkin& skin, SceneObject& target) = 0;
};
