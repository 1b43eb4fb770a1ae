#pragma once
#include "engine/object/SceneObject.hpp"
#include <optional>

/// An item can appear in the world as different objects. This is the template of one of them, with a name such as
/// "cargo".
struct AttachedTemplate {
    using List = std::vector<AttachedTemplate>;
    std::string name;
    Ref<SceneObject> reference;
    DESCRIBED(AttachedTemplate);

    /// The first template of that name, or none.
    static SceneObject* GetTemplate(const List& templates, std::string_view keyTemplate);
    /// The first component T in the templates, or in those with the given name. T: class or interface.
    template <class T> static T* FindAttacthedTemplate(const List& templates, std::optional<std::string_view> name = {})
    {
        for (const AttachedTemplate& entry : templates)
            if (entry.reference && (!name || entry.name == *name))
                if (T* found = entry.reference->GetComponent<T>()) return found;
        return nullptr;
    }
};
