#pragma once
#include "engine/object/Asset.hpp"
#include "save/data/IData.hpp"
#include <optional>

/// Authored values of several kinds under names: { "FloatValue": { "key": "speed", "value": 2.5 } }.
class ValueCollection final : public IData {
public:
    DESCRIBED(ValueCollection);
    class IValueGetter : public Object {};
    template <class T> class KeyValue : public IValueGetter {
    public:
        std::string key = "default-key";
        T value{};
    };

    int Count() const { return int(_valueCollection.size()); }
    /// The value at this index. Throws when there is no such index, or when the value has another type.
    template <class T> const T& At(int position) const
    {
        return dynamic_cast<const KeyValue<T>&>(*_valueCollection.at(position)).value;
    }
    /// The first value of exactly type T. With `name`, only values with that name count. Returns an empty value when
    /// nothing fits.
    template <class T> T Get(std::optional<std::string_view> name = {}) const
    {
        for (const auto& entry : _valueCollection)
            if (const auto* held = dynamic_cast<const KeyValue<T>*>(entry.get()); held && (!name || held->key == *name))
                return held->value;
        return {};
    }

private:
    std::vector<std::shared_ptr<IValueGetter>> _valueCollection;
};

class ValueCollectionSO final : public Asset {
public:
    DESCRIBED(ValueCollectionSO);
    const ValueCollection& Collection() const { return _collection; }

private:
    ValueCollection _collection;
};
