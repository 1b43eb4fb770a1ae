#pragma once
#include "items/elements/AttachedTemplate.hpp"
#include "items/elements/InventoryElement.hpp"
#include "items/elements/OptionalData.hpp"

class AudioClip;

/// An ordinary item, such as wood or money.
class CommonItem final : public InventoryElement {
public:
    DESCRIBED(CommonItem);

    int MaxStackCount() const override { return _maxStackCount; }
    Ref<Sprite> DefaultIcon() const override { return _icon; }
    Ref<Sprite> icon() const { return _icon; }
    /// The English name, for languages without a translation.
    const std::string& displayName() const { return _displayName; }
    const std::string& localizationKey() const { return _localizationKeyDisplayName; }
    const std::vector<Ref<AudioClip>>& throwSounds() const { return _throwSounds; }

    /// Makes an object with this many pieces for the player to collect. It appears at the world's origin: move it to
    /// its place. None if the item has no template for it.
    SceneObject* CreatePickUpObject(int amount) const;
    /// Like `CreatePickUpObject`, but makes an object that only shows the item.
    SceneObject* CreateViewObject() const;

    // These search like the functions of `AttachedTemplate`
    SceneObject* GetTemplate(std::string_view keyTemplate) const
    {
        return AttachedTemplate::GetTemplate(_attachedTemplates, keyTemplate);
    }
    template <class T> T* FindAttacthedTemplate(std::optional<std::string_view> name = {}) const
    {
        return AttachedTemplate::FindAttacthedTemplate<T>(_attachedTemplates, name);
    }
    // These search like `OptionalData::TryFindVariable`
    template <class T> bool TryFindVariable(T*& found) const
    {
        return OptionalData::TryFindVariable(_optionalDataArray, {}, found);
    }
    template <class T> bool TryFindVariable(std::string_view name, T*& found) const
    {
        return OptionalData::TryFindVariable(_optionalDataArray, name, found);
    }

protected:
    void OnEnabled() override;

private:
    Ref<Sprite> _icon;
    std::string _displayName;
    std::string _localizationKeyDisplayName;
    int _maxStackCount = 64;
    std::vector<Ref<AudioClip>> _throwSounds;
    AttachedTemplate::List _attachedTemplates;
    OptionalData::Array _optionalDataArray;
};
