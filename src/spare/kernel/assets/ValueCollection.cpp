/*
 * Describes the collection and defines one concrete entry class per supported value type. Lookups
 * cast to `KeyValue<T>`, so they find an entry without knowing its concrete class.
 */
#include "spare/kernel/assets/ValueCollection.hpp"

DESCRIBE(ValueCollection) { FIELDS(_valueCollection); }
DESCRIBE(ValueCollectionSO) { FIELDS(_collection); }

#define VALUE_KIND(Name, T)                                                                                            \
    class Name final : public ValueCollection::KeyValue<T> {                                                           \
    public:                                                                                                            \
        DESCRIBED(Name);                                                                                               \
    };                                                                                                                 \
    DESCRIBE(Name) { FIELDS(key, value); }
// Lookups don't convert between kinds: `Get<float>` passes over an `IntValue` of 3 and goes on to
// the first `FloatValue`.
VALUE_KIND(FloatValue, float)
VALUE_KIND(IntValue, int)
VALUE_KIND(StringValue, std::string)
VALUE_KIND(BoolValue, bool)
VALUE_KIND(Vector3Value, Vector3)
VALUE_KIND(Vector2Value, Vector2)
VALUE_KIND(QuaternionValue, Quaternion)
#undef VALUE_KIND
