#pragma once
#include "engine/object/Ref.hpp"
#include <span>
#include <string_view>
#include <variant>

// What the engine knows about classes at run time. Game code never uses this file: it describes its classes with the
// macros of Describe.hpp. These fill the tables from which scenes, records and copies are made.

enum class ValueKind : std::uint8_t {
    Bool,
    Byte,
    Int,
    Float,
    Double,
    Text,
    Floats, ///< vectors, rotations, colours
    Layers, ///< a layer mask
    Enum,   ///< content uses the names, saves use the numbers
    Record, ///< a described class held by value
    List,
    Flags,     ///< std::vector<bool>, whose elements have no address
    Reference, ///< Ref
    Owned,     ///< shared_ptr to a polymorphic object, stored together with the name of its class
    Calls,     ///< the calls that a scene binds to an event
    Argument,  ///< a constant for a call: bool, number, text or reference
};

struct EnumName {
    std::string_view name;
    int value;
};

/// Tells how values of one C++ type are read, written and copied. Members whose comment begins with a kind, such as
/// `List`, are only set for that kind.
struct ValueType {
    ValueKind kind;
    bool isPlain = true; ///< false: values may hold references, which a copy has to change
    void (*assign)(void* to, const void* from) = nullptr;
    std::string_view letters{};                              ///< Floats: "xyz"
    std::span<const EnumName> names{};                       ///< Enum
    const TypeInfo& (*record)() = nullptr;                   ///< Record
    const std::type_info* base = nullptr;                    ///< Reference, Owned: the class
    const ValueType* element = nullptr;                      ///< List
    std::size_t (*count)(const void* list) = nullptr;        ///< List
    void (*resize)(void* list, std::size_t count) = nullptr; ///< List
    void* (*at)(void* list, std::size_t index) = nullptr;    ///< List
    Object* (*get)(const void* value) = nullptr;             ///< Reference, Owned
    /// Puts an object into the value. Returns false when the object's class is wrong.
    bool (*set)(void* value, Object* target) = nullptr;                  ///< Reference, Owned
    bool (*share)(void* value, std::shared_ptr<Object> owned) = nullptr; ///< Owned: like `set`, but shares the object
    std::vector<struct AuthoredCall>& (*calls)(void* event) = nullptr;   ///< Calls
};

/// What an operation is called with: a constant from the content, or the argument of the event that calls it.
using Argument = std::variant<std::monostate, bool, int, float, std::string, Ref<Object>>;

/// Something that scenes and animation clips may call.
struct Operation {
    std::string_view name;
    void (*call)(Object& target, const Argument& argument);
};

struct Field {
    std::string_view name;
    std::ptrdiff_t offset;
    const ValueType* type;

    void* In(void* instance) const { return static_cast<char*>(instance) + offset; }
    const void* In(const void* instance) const { return static_cast<const char*>(instance) + offset; }
};

/// The callbacks of components. Each stands for one bit of `TypeInfo::callbacks`.
enum class Callback : std::uint8_t {
    Wake,
    Enabled,
    FirstFrame,
    PhysicsStep,
    Frame,
    AfterFrame,
    Disabled,
    Destroyed,
    Moved,
    PlaceChanged
};

class TypeInfo {
public:
    std::string name;       ///< the name in content
    std::string storedName; ///< the name in saves; the same as `name` unless `STORED_AS` changes it
    const std::type_info* type = nullptr;
    bool isComponent = false;
    int order = 0;
    std::uint16_t callbacks = 0;
    std::vector<Field> fields;         ///< in declared order, after those of the base classes
    std::vector<Operation> operations; ///< includes those of the base classes
    bool isDictionary = false;         ///< the class consists of a list of keys and a list of their values
    Object* (*create)() = nullptr;     ///< makes an object; none for abstract classes and records
    void (*beforeWrite)(void* instance) = nullptr;
    void (*afterRead)(void* instance) = nullptr;

    bool Overrides(Callback callback) const { return callbacks >> int(callback) & 1; }
    const Field* FindField(std::string_view fieldName) const;
    const Operation* FindOperation(std::string_view operationName) const;
    bool IsA(const std::type_info& base) const;

    /// The description of a class. Throws when there is none. `describe` fills in the description of a class that has
    /// no `DESCRIBE`, such as one made from a template.
    static const TypeInfo& Of(const std::type_info& type, void (*describe)(TypeInfo&) = nullptr);
    /// The description of the class of this name; none when there is no such class.
    static const TypeInfo* Find(std::string_view name);
    /// The description of the class that saves know by this name.
    static const TypeInfo* FindStored(std::string_view storedName);
    static std::string ReadableName(const std::type_info& type);
    /// "GOActiveStateSave" for "Player::GOActiveStateSave".
    static std::string_view ShortName(std::string_view name) { return name.substr(name.rfind(':') + 1); }

private:
    void AddBases(const std::type_info& derived, std::ptrdiff_t offset);
    std::vector<const std::type_info*> _bases;
};

/// Adds the description of one class to a list before `main` runs. The description is read at first use.
struct TypeEntry {
    std::string_view name;
    const std::type_info& type;
    void (*describe)(TypeInfo&);
    TypeEntry* next;
    static inline constinit TypeEntry* first = nullptr;

    TypeEntry(std::string_view name, const std::type_info& type, void (*describe)(TypeInfo&))
        : name(name), type(type), describe(describe), next(first)
    {
        first = this;
    }
};
