#include "engine/object/Object.hpp"
#include "engine/object/Type.hpp"

struct Object::SlotTable {
    std::vector<Slot> all;
    std::vector<std::uint32_t> free;
};

Object::SlotTable& Object::Table()
{
    static SlotTable* table = new SlotTable; // never freed: objects with static storage may end later than any other
    return *table;
}

Object::Object()
{
    SlotTable& table = Table();
    if (table.free.empty()) {
        _slot = std::uint32_t(table.all.size());
        table.all.emplace_back();
        slots = table.all.data();
    } else {
        _slot = table.free.back();
        table.free.pop_back();
    }
    _generation = ++slots[_slot].generation;
}

Object::~Object() { EndIdentity(); }

void Object::EndIdentity()
{
    if (_generation == 0) return;
    ++slots[_slot].generation;
    Table().free.push_back(_slot);
    _generation = 0;
}

std::string Object::DebugName() const { return GetType().name; }
const TypeInfo& Object::GetType() const { return TypeInfo::Of(typeid(*this)); }
