#pragma once
#include "engine/object/SceneObject.hpp"
#include <unordered_map>

/// Makes deep copies with the help of the class descriptions. References between the copied objects point to the
/// copies; all other references stay as they are.
class Copier {
public:
    std::unique_ptr<SceneObject> Copy(const SceneObject& original);
    /// Copies an asset or an owned object.
    template <class T> std::shared_ptr<T> CopyOwned(const T& original)
    {
        return std::static_pointer_cast<T>(CopyOwnedObject(original));
    }
    /// Copies any value that a described member may have, such as a list of owned objects.
    template <class T> T CopyValue(const T& original)
    {
        T copy{};
        CopyValue(ValueOf<T>::Get(), &copy, &original);
        return copy;
    }
    void CopyFields(const TypeInfo& type, void* to, const void* from);

private:
    std::shared_ptr<Object> CopyOwnedObject(const Object& original);
    std::unique_ptr<SceneObject> CopyTree(const SceneObject& original);
    void CopyValue(const ValueType& type, void* to, const void* from);
    void Mark(const Object& original, Object& copy);
    static Object* CopyOf(const Object* original);
    static void Redirect(Ref<Object>& reference);

    std::vector<std::uint32_t> _marked; ///< the `Object::_slot` of each object that was copied
    /// The copy of each owned object. Members that share the object get this one copy to share.
    std::unordered_map<const Object*, std::shared_ptr<Object>> _owned;
    std::vector<std::pair<const Component*, Component*>> _components;
};
