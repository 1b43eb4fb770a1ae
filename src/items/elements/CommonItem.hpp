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
    Sprite* DefaultIcon() const override { return _icon.Get(); }
    Sprite* icon() const { return _icon.Get(); }
    /// In English; it stands in where the language has no text for the key.
    const std::string& displayName() const { return _displayName; }
    const std::string& localizationKey() const { return _localizationKeyDisplayName; }
    const std::vector<Ref<AudioClip>>& throwSounds() const { return _throwSounds; }

    /// An object that can be collected, with so many pieces; none when the item has no template for it. It stands at
    /// the world's origin, and the caller places it.
    SceneObject* CreatePickUpObject(int amount) const;
    /// An object that only shows the item, made in the same way.
    SceneObject* CreateViewObject() const;

    // These search as those of `AttachedTemplate` do
    SceneObject* GetTemplate(std::string_view keyTemplate) const
    {
        return AttachedTemplate::GetTemplate(_attachedTemplates, keyTemplate);
    }
    template <class T> T* FindAttacthedTemplate(std::optional<std::string_view> name = {}) const
    {
        return AttachedTemplate::FindAttacthedTemplate<T>(_attachedTemplates, name);
    }
    // These search as that of `OptionalData` does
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
