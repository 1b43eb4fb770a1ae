/*
 * Raises the error for missing references and ends objects that shared pointers own.
 */
#include "engine/object/Ref.hpp"
#include "engine/Engine.hpp"
#include "engine/object/Lifecycle.hpp"
#include "engine/object/Type.hpp"

void ThrowMissingReference(const std::type_info& type) { throw MissingReference(TypeInfo::ReadableName(type)); }

void EndOwned(Object* held)
{
    std::unique_ptr<Object> owned(held);
    // Without a running engine, `owned` frees the object right here.
    if (!held || !Engine::IsRunning()) return;
    held->EndIdentity();
    Engine::Get().lifecycle.FreeLater(std::move(owned));
}
