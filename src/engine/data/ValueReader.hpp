#pragma once
#include "engine/data/Json.hpp"
#include "engine/math/Vector3.hpp"
#include "engine/object/LayerMask.hpp"
#include "engine/object/Type.hpp"
#include <functional>

/// Reads authored texts into the members that a class lists in its DESCRIBE. Throws at anything unknown. In these
/// texts, a key that begins with a capital letter names a class. Settings such as "enabled" may stand beside it.
class ValueReader {
public:
    void ReadMembers(const TypeInfo& type, void* target, const Json& json);

    /// The class that an entry such as { "Gate": { ... }, "enabled": false } names.
    struct Entry {
        const TypeInfo& type;
        const Json& members;
        const Json* setting; ///< value of the setting that `ReadEntry` was asked for; none when the entry lacks it
    };
    static Entry ReadEntry(const Json& json, std::string_view setting = {});

protected:
    ~ValueReader() = default;
    // The halves of `ReadMembers`: the second one lets the target look at what it has read.
    void FillMembers(const TypeInfo& type, void* target, const Json& json);
    static void Complete(const TypeInfo& type, void* target, const Json& json);
    /// Tries an object that a reference in the text may mean. Returns false when the object does not fit.
    using Take = std::function<bool(Object* meant)>;
    /// Calls `take` with each object that the reference may mean, until one fits. Returns false when none does.
    virtual bool Offer(const Json& reference, const Take& take) const = 0;

    static Vector3 ReadVector(const Json& json);
    static int ReadLayer(const Json& json); ///< returns the layer's number

private:
    void ReadValue(const ValueType& type, void* value, const Json& json);
    static LayerMask ReadLayers(const Json& json);
    static void ReadFloats(const ValueType& type, float* values, const Json& json);
    void ReadList(const ValueType& type, void* list, const Json& json, std::size_t kept = 0);
    void ReadMore(const ValueType& type, void* value, const Json& json);
    void ReadDictionary(const TypeInfo& type, void* dictionary, const Json& json);
    void ReadOwned(const ValueType& type, void* value, const Json& json);
    void ReadParameter(const TypeInfo& type, void* value, const Json& json);
    void ReadReference(const ValueType& type, void* value, const Json& json);
    void ReadCalls(std::vector<AuthoredCall>& calls, const Json& json);
    Argument ReadArgument(const Json& json);
    [[noreturn]] void FailToFind(const Json& name, const std::string& wanted) const;
};
