#pragma once
#include "engine/object/SceneObject.hpp"
#include <optional>

/// The objects that an item can appear as, under names such as "cargo".
class AttachedTemplates {
public:
    DESCRIBED(AttachedTemplates);
    struct AttachedTemplate {
        std::string name;
        Ref<SceneObject> reference;
        DESCRIBED(AttachedTemplate);
    };

    /// None when there is none of that name.
    SceneObject* GetTemplate(std::string_view keyTemplate) const;
    /// The component of the first template that has one and, if asked for, the name. T: class or interface.
    template <class T> T* FindAttacthedTemplate(std::optional<std::string_view> name = {}) const
    {
        for (const AttachedTemplate& entry : _attachedTemplates)
            if (entry.reference && (!name || entry.name == *name))
                if (T* found = entry.reference->GetComponent<T>()) return found;
        return nullptr;
    }

private:
    std::vector<AttachedTemplate> _attachedTemplates;
};
