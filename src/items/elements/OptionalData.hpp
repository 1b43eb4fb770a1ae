/*
 * Lets an item carry a mixed list of extras that callers search by type and, if they wish, by
 * name. `TryFindVariable` tests the entry itself first, then asks it through the virtual
 * `CastType` for an object it refers to. As a virtual function cannot be a template, the wanted
 * type travels in a `Request`.
 */
#pragma once
#include "engine/object/Asset.hpp"
#include "engine/object/SceneObject.hpp"
#include <optional>

class Sprite;

/// A named extra of an item, such as the seconds for which a tool lasts.
class OptionalData : public Object {
public:
    DESCRIBED(OptionalData);
    using Array = std::vector<std::shared_ptr<OptionalData>>;

    const std::string& name() const { return _name; }

    /// Finds the first entry that is a T, or that refers to one, such as a `Sprite`. If the entry's reference is empty,
    /// returns true, but `found` is null.
    template <class T> static bool TryFindVariable(const Array& array, std::optional<std::string_view> name, T*& found)
    {
        for (const auto& entry : array) {
            // Without a name, entries of all names are tried; null entries are skipped.
            if (!entry || (name && entry->_name != *name)) continue;
            // This alone finds entries that hold their own value, such as `CountValue`, which keep
            // the `CastType` that refuses.
            if ((found = dynamic_cast<T*>(entry.get()))) return true;
            if (Object* referred = nullptr; entry->CastType(Request::For<T>(), referred)) {
                found = dynamic_cast<T*>(referred);
                return found || !referred;
            }
        }
        // Needed when the array is empty or all its entries were skipped: `found` would otherwise
        // keep what the caller had in it.
        found = nullptr;
        return false;
    }

protected:
    /// What `TryFindVariable` looks for.
    struct Request {
        enum Kind { Picture, Part, Configuration, Other } kind;
        // Remembers the wanted component type behind a plain function pointer. It is null for all
        // kinds but `Part`, so check `kind` before calling it.
        Object* (*findPart)(const SceneObject& object);

        // Chosen at compile time: `For<Sprite>()` asks for a `Picture`, a component type for a
        // `Part`, another asset type for a `Configuration`. The references declared below refuse
        // `Other`.
        template <class T> static Request For()
        {
            if constexpr (std::is_same_v<T, Sprite>)
                return {Picture, nullptr};
            else if constexpr (std::is_base_of_v<Component, T>)
                return {Part, [](const SceneObject& object) -> Object* { return object.GetComponent<T>(); }};
            else
                return {std::is_base_of_v<Asset, T> ? Configuration : Other, nullptr};
        }
    };
    virtual bool CastType(const Request&, Object*&) const { return false; }

private:
    std::string _name;
};

class Description final : public OptionalData {
public:
    DESCRIBED(Description);
    const std::string& text() const { return _text; }

private:
    std::string _text;
};

class CountValue final : public OptionalData {
public:
    DESCRIBED(CountValue);
    int Value() const { return _count; }

private:
    int _count = 0;
};

class SpriteRef final : public OptionalData {
public:
    DESCRIBED(SpriteRef);

protected:
    bool CastType(const Request& request, Object*& result) const override;

private:
    Ref<Sprite> _sprite;
};

class TemplateRef final : public OptionalData {
public:
    DESCRIBED(TemplateRef);

protected:
    bool CastType(const Request& request, Object*& result) const override;

private:
    Ref<SceneObject> _sceneObject;
};

class ConfigAssetRef final : public OptionalData {
public:
    DESCRIBED(ConfigAssetRef);

protected:
    bool CastType(const Request& request, Object*& result) const override;

private:
    Ref<Asset> _scriptable;
};
