/*
 * Turns the linked list of `TypeEntry` objects into lookup tables and builds the `TypeInfo` of a
 * class at its first use. `TypeInfo::Of` does the building: it takes over what the bases have
 * through `AddBases`, then runs the class's own `describe`, and keeps the result in one shared
 * registry for later calls. `Find` and `FindStored` only turn a name into a class and leave the
 * rest to `Of`.
 */
#include "engine/object/Type.hpp"
#include <algorithm>
#include <cstdlib>
#include <cxxabi.h>
#include <typeindex>
#include <unordered_map>

namespace {

// `entries` and `names` are filled once from the list, while `read` grows as descriptions are
// asked for. The keys of `names` are views, so the text behind an entry's name must outlive the
// registry.
struct TypeRegistry {
    std::unordered_map<std::type_index, const TypeEntry*> entries;
    std::unordered_map<std::string_view, const std::type_info*> names;
    std::unordered_map<std::type_index, std::unique_ptr<TypeInfo>> read;

    // Runs at the first `Get`. An entry that joins the list later is not seen, so the list must be
    // complete before the first lookup.
    TypeRegistry()
    {
        for (const TypeEntry* entry = TypeEntry::first; entry; entry = entry->next) {
            entries[entry->type] = entry;
            if (!names.emplace(entry->name, &entry->type).second)
                throw std::logic_error("Two classes named " + std::string(entry->name));
        }
    }
    static TypeRegistry& Get()
    {
        static TypeRegistry registry;
        return registry;
    }
};

}

const TypeInfo& TypeInfo::Of(const std::type_info& type, void (*describe)(TypeInfo&))
{
    TypeRegistry& registry = TypeRegistry::Get();
    // `[]` makes an empty slot for a new class. Empty means "not read yet", so after the throw
    // below the next call starts over.
    std::unique_ptr<TypeInfo>& known = registry.read[type];
    if (known) return *known;
    const auto entry = registry.entries.find(type);
    const bool isListed = entry != registry.entries.end();
    if (!isListed && !describe) throw std::logic_error("No DESCRIBE for " + ReadableName(type));

    known = std::make_unique<TypeInfo>();
    TypeInfo& info = *known; // reading the bases may move the map's place for it, not the description
    info.name = info.storedName = isListed ? std::string(entry->second->name) : ReadableName(type);
    info.type = &type;
    // Bases come first, so that their operations stand before those `describe` adds:
    // `FindOperation` searches from the back and relies on this order.
    info.AddBases(type, 0);
    isListed ? entry->second->describe(info) : describe(info);
    return info;
}

const TypeInfo* TypeInfo::Find(std::string_view name)
{
    const auto& names = TypeRegistry::Get().names;
    const auto found = names.find(name);
    return found == names.end() ? nullptr : &Of(*found->second);
}

const TypeInfo* TypeInfo::FindStored(std::string_view storedName)
{
    // Built at the first call, which reads the description of every listed class, because a stored
    // name is known only after `describe` has run. The keys are views into those descriptions,
    // which the registry keeps.
    static const auto storedNames = [] {
        std::unordered_map<std::string_view, const TypeInfo*> all;
        for (const TypeEntry* entry = TypeEntry::first; entry; entry = entry->next) {
            const TypeInfo& type = Of(entry->type);
            all[type.storedName] = &type;
        }
        return all;
    }();
    const auto found = storedNames.find(storedName);
    return found == storedNames.end() ? nullptr : found->second;
}

/// The direct bases of a class and where they lie in it. The C++ ABI puts them behind the `std::type_info`; only some
/// standard libraries declare that.
static std::vector<std::pair<const std::type_info*, std::ptrdiff_t>> ReadBases(const std::type_info& type)
{
    // Samples for comparison: the run-time class of a `std::type_info` tells whether its type has
    // one plain base at offset 0, or a table of bases. Any other kind gives an empty list.
    struct First {};
    struct Second {};
    struct Single : First {};
    struct Several : First, Second {};
    struct Base {
        const std::type_info* type;
        std::ptrdiff_t offsetAndFlags;
    };
    struct Head {
        unsigned flags, count;
    };
    const void* const behind = &type + 1;
    if (typeid(type) == typeid(typeid(Single))) return {{*static_cast<const std::type_info* const*>(behind), 0}};
    if (typeid(type) != typeid(typeid(Several))) return {};

    const Head* const head = static_cast<const Head*>(behind);
    std::vector<std::pair<const std::type_info*, std::ptrdiff_t>> bases;
    // The low 8 bits hold flags and the rest is the offset: 0x1002 >> 8 gives 0x10, so that base
    // lies 16 bytes in.
    for (const Base& base : std::span(reinterpret_cast<const Base*>(head + 1), head->count))
        bases.emplace_back(base.type, base.offsetAndFlags >> 8);
    return bases;
}

// The bases come from the run-time type information, so no description has to repeat them.
void TypeInfo::AddBases(const std::type_info& derived, std::ptrdiff_t offset)
{
    // `offset` is where `derived` lies in the class being described. A base at 16 whose field lies
    // at 8 yields a field at 24.
    for (const auto& [base, baseOffset] : ReadBases(derived)) {
        const std::ptrdiff_t place = offset + baseOffset;
        _bases.push_back(base);
        // A base without an entry has no fields of its own to add, but its bases may, so the
        // search goes on through it.
        if (!TypeRegistry::Get().entries.contains(*base)) {
            AddBases(*base, place);
            continue;
        }
        // This description already includes all that lies above the base, so there is no need to
        // go further up.
        const TypeInfo& described = Of(*base);
        _bases.insert(_bases.end(), described._bases.begin(), described._bases.end());
        for (const Field& field : described.fields) fields.push_back({field.name, field.offset + place, field.type});
        operations.insert(operations.end(), described.operations.begin(), described.operations.end());
    }
}

bool TypeInfo::IsA(const std::type_info& base) const
{
    return *type == base || std::any_of(_bases.begin(), _bases.end(), [&](auto* own) { return *own == base; });
}

const Field* TypeInfo::FindField(std::string_view fieldName) const
{
    const auto found = std::find_if(fields.begin(), fields.end(), [&](auto& field) { return field.name == fieldName; });
    return found == fields.end() ? nullptr : &*found;
}

const Operation* TypeInfo::FindOperation(std::string_view operationName) const
{
    const auto found = std::find_if(operations.rbegin(), operations.rend(), // an own one hides that of a base
                                    [&](auto& operation) { return operation.name == operationName; });
    return found == operations.rend() ? nullptr : &*found;
}

std::string TypeInfo::ReadableName(const std::type_info& type)
{
    int status = 0;
    // The demangler allocates its result with `malloc`, hence `free`. It returns null on failure,
    // and the raw name then serves instead.
    const std::unique_ptr<char, decltype(&std::free)> name(abi::__cxa_demangle(type.name(), nullptr, nullptr, &status),
                                                           &std::free);
    return name ? name.get() : type.name();
}
