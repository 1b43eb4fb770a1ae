#pragma once
#include "kernel/utilities/KeyText.hpp"
#include <unordered_map>
#include <utility>

/// The part of `EngineSerializedDictionary` that is the same for all types: it logs entries without a key or a value.
class DictionaryReading {
protected:
    static void LogNullValue(const std::string& key);
    static void LogNullKey();

    template <class Value> static bool IsNull(const Value& value)
    {
        if constexpr (requires { value == nullptr; })
            return value == nullptr;
        else
            return false;
    }
};

/// A dictionary that scenes, assets and records can hold. It keeps the order in which its keys were added. Scenes and
/// assets write it as { "key": value }, records as a list of keys and a list of values.
template <class Key, class Value> class EngineSerializedDictionary : DictionaryReading {
public:
    DESCRIBED(EngineSerializedDictionary);

    int Count() const { return int(keyData.size()); }
    const std::vector<Key>& Keys() const { return keyData; }
    const std::vector<Value>& Values() const { return valueData; } ///< in the order of the keys

    /// None when there is no such key.
    const Value* Find(const Key& key) const
    {
        const auto found = _positions.find(key);
        return found == _positions.end() ? nullptr : &valueData[found->second];
    }
    Value* Find(const Key& key) { return const_cast<Value*>(std::as_const(*this).Find(key)); }
    /// Adds the key when it is new.
    Value& operator[](const Key& key)
    {
        const auto [found, isNew] = _positions.emplace(key, keyData.size());
        if (isNew) {
            keyData.push_back(key);
            valueData.emplace_back();
        }
        return valueData[found->second];
    }
    bool Remove(const Key& key)
    {
        const auto found = _positions.find(key);
        if (found == _positions.end()) return false;
        keyData.erase(keyData.begin() + found->second);
        valueData.erase(valueData.begin() + found->second);
        OnAfterRead();
        return true;
    }
    void Clear() { *this = {}; }

private:
    friend class TypeBuilder<EngineSerializedDictionary>;
    /// When a key comes twice, its last value counts.
    void OnAfterRead()
    {
        const std::vector<Key> keys = std::move(keyData);
        std::vector<Value> values = std::move(valueData);
        Clear();
        for (std::size_t i = 0; i < std::min(keys.size(), values.size()); ++i)
            if (IsNull(keys[i]))
                LogNullKey();
            else if (IsNull(values[i]))
                LogNullValue(TextOfKey(keys[i]));
            else
                (*this)[keys[i]] = std::move(values[i]);
    }

    std::vector<Key> keyData;
    std::vector<Value> valueData;
    std::unordered_map<Key, std::size_t> _positions;
};
template <class Key, class Value>
void EngineSerializedDictionary<Key, Value>::Describe(TypeBuilder<EngineSerializedDictionary>& type)
{
    FIELDS(keyData, valueData);
    type.SetDictionary();
}
