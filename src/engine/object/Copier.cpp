#include "engine/object/Copier.hpp"

std::unique_ptr<SceneObject> Copier::Copy(const SceneObject& original)
{
    constexpr int usual = 32; // objects and components of one template
    _marked.reserve(usual);
    _components.reserve(usual);
    std::unique_ptr<SceneObject> copy = CopyTree(original);
    for (auto [from, to] : _components)
        CopyFields(*from->_type, dynamic_cast<void*>(to), dynamic_cast<const void*>(from));
    for (std::uint32_t slot : _marked) Object::slots[slot].copy = nullptr;
    return copy;
}

std::unique_ptr<SceneObject> Copier::CopyTree(const SceneObject& original)
{
    auto copy = std::make_unique<SceneObject>(original.name);
    Mark(original, *copy);
    copy->tag = original.tag;
    copy->saveKey = original.saveKey;
    copy->layer = original.layer;
    copy->_isActive = original._isActive;
    copy->_localPosition = original._localPosition;
    copy->_localRotation = original._localRotation;
    copy->_localScale = original._localScale;

    copy->_components.reserve(original._components.size());
    for (const auto& component : original._components) {
        Component& added = copy->AddComponent(*component->_type);
        added._isEnabled = component->_isEnabled;
        Mark(*component, added);
        _components.emplace_back(component.get(), &added);
    }
    copy->_children.reserve(original._children.size());
    for (const auto& child : original._children) {
        copy->_children.push_back(CopyTree(*child));
        copy->_children.back()->_parent = copy.get();
    }
    return copy;
}

std::shared_ptr<Object> Copier::CopyOwnedObject(const Object& original)
{
    std::shared_ptr<Object>& copy = _owned[&original];
    if (copy) return copy;
    const TypeInfo& type = original.GetType();
    copy.reset(type.create(), EndOwned);
    CopyFields(type, dynamic_cast<void*>(copy.get()), dynamic_cast<const void*>(&original));
    return copy;
}

void Copier::CopyFields(const TypeInfo& type, void* to, const void* from)
{
    for (const Field& field : type.fields) CopyValue(*field.type, field.In(to), field.In(from));
    if (type.afterRead) type.afterRead(to);
}

void Copier::CopyValue(const ValueType& type, void* to, const void* from)
{
    if (type.isPlain) return type.assign(to, from);
    void* const source = const_cast<void*>(from);
    switch (type.kind) {
    case ValueKind::Record:
        return CopyFields(type.record(), to, from);
    case ValueKind::List:
        type.resize(to, type.count(from));
        for (std::size_t i = 0; i < type.count(from); ++i) CopyValue(*type.element, type.at(to, i), type.at(source, i));
        return;
    case ValueKind::Reference:
        if (Object* copy = CopyOf(type.get(from)))
            type.set(to, copy);
        else
            type.assign(to, from);
        return;
    case ValueKind::Owned: {
        const Object* const held = type.get(from);
        type.share(to, held ? CopyOwnedObject(*held) : nullptr);
        return;
    }
    case ValueKind::Calls:
        type.calls(to) = type.calls(source);
        for (AuthoredCall& call : type.calls(to)) {
            Redirect(call.target);
            if (auto* target = std::get_if<Ref<Object>>(&call.argument)) Redirect(*target);
        }
        return;
    default:
        return;
    }
}

void Copier::Mark(const Object& original, Object& copy)
{
    Object::slots[original._slot].copy = &copy;
    _marked.push_back(original._slot);
}

Object* Copier::CopyOf(const Object* original) { return original ? Object::slots[original->_slot].copy : nullptr; }

void Copier::Redirect(Ref<Object>& reference)
{
    if (Object* copy = CopyOf(reference.Get())) reference = copy;
}
