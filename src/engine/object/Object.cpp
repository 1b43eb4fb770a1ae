#include "engine/object/Object.hpp"
#include "engine/object/Type.hpp"
#include <new>
#include <utility>

namespace {

/// Objects come and go by the thousand. Their memory is cut from large blocks, so that those made together lie
/// together, and is kept for the next ones of the same size.
class ObjectMemory {
public:
#ifdef SANITIZED // sees only what is really given back
    static constexpr std::size_t largest = 0;
#else
    static constexpr std::size_t largest = 1024;
#endif

    static void* Take(std::size_t size)
    {
        const std::size_t steps = CountSteps(size);
        if (_free[steps]) return std::exchange(_free[steps], _free[steps]->next);
        if (_blockLeft < steps * step) {
            _blockLeft = blockSize;
            _block = static_cast<char*>(::operator new(blockSize));
        }
        _blockLeft -= steps * step;
        return std::exchange(_block, _block + steps * step);
    }
    static void GiveBack(void* memory, std::size_t size)
    {
        Free*& free = _free[CountSteps(size)];
        free = new (memory) Free{free};
    }

private:
    struct Free {
        Free* next;
    };
    static constexpr std::size_t step = 16, blockSize = 65536;
    static std::size_t CountSteps(std::size_t size) { return (size + step - 1) / step; }

    static inline Free* _free[largest / step + 1];
    static inline char* _block;
    static inline std::size_t _blockLeft;
};

}

void* Object::operator new(std::size_t size)
{
    return size > ObjectMemory::largest ? ::operator new(size) : ObjectMemory::Take(size);
}

void Object::operator delete(void* memory, std::size_t size)
{
    if (size > ObjectMemory::largest)
        ::operator delete(memory);
    else
        ObjectMemory::GiveBack(memory, size);
}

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

std::string Object::DebugName() const { return TypeInfo::ReadableName(typeid(*this)); }
const TypeInfo& Object::GetType() const { return TypeInfo::Of(typeid(*this)); }
