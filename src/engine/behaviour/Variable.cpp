/*
 * Registers the kinds of variables and makes sure that an object variable holds what its class
 * name says. OnAfterRead swaps a scene object for its first component of that class.
 */
#include "engine/behaviour/Variable.hpp"

DESCRIBE(Variable) { FIELDS(name); }
DESCRIBE(ObjectVariable) { FIELDS(_type, value); }
VARIABLE_KIND(BoolVariable, bool);
VARIABLE_KIND(IntVariable, int);
VARIABLE_KIND(FloatVariable, float);
VARIABLE_KIND(TextVariable, std::string);
VARIABLE_KIND(PointVariable, Vector3);
VARIABLE_KIND(PathVariable, std::vector<Vector3>);

void ObjectVariable::OnAfterRead()
{
    const TypeInfo* const held = TypeInfo::Find(_type);
    // Checked before the empty value is let through, because HeldType later dereferences the same
    // lookup without a test.
    if (!held) throw std::runtime_error("the variable " + name + " has the unknown class " + _type);
    if (!value || value->GetType().IsA(*held->type)) return;
    // "@id" names the object; the variable means its component.
    if (const auto* object = dynamic_cast<SceneObject*>(value.Get()))
        for (const auto& component : object->GetComponents())
            if (component->GetType().IsA(*held->type)) return void(value = component.get());
    throw std::runtime_error("the value of the variable " + name + " is no " + _type);
}

bool ObjectVariable::Fits(const std::type_info& wanted) const
{
    return HeldType().IsA(wanted) || (wanted == typeid(SceneObject) && HeldType().isComponent);
}
