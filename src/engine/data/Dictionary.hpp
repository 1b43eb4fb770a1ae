#pragma once
#include <algorithm>
#include <bit>
#include <cstdint>
#include <functional>
#include <string>
#include <utility>
#include <vector>

/// Values by their keys, in the order in which they were added. Fast for any number of them.
template <class Value> class Dictionary {
public:
    struct Member {
        std::string key;
        Value value;
    };

    const Value* Find(std::string_view key) const
    {
        const std::size_t index = IndexOf(key);
        return index < _members.size() ? &_members[index].value : nullptr;
    }
    Value* Find(std::string_view key) { return const_cast<Value*>(std::as_const(*this).Find(key)); }
    /// Adds an empty value when the key is new.
    Value& operator[](std::string_view key)
    {
        Value* const found = Find(key);
        return found ? *found : Add(key);
    }
    bool Remove(std::string_view key)
    {
        const std::size_t index = IndexOf(key);
        if (index == _members.size()) return false;
        _members.erase(_members.begin() + index);
        if (!_table.empty()) EnterAll();
        return true;
    }
    const std::vector<Member>& Members() const { return _members; }

private:
    std::size_t IndexOf(std::string_view key) const ///< returns the number of members when there is no such key
    {
        if (_table.empty()) {
            const auto hasKey = [key](const Member& member) { return member.key == key; };
            return std::find_if(_members.begin(), _members.end(), hasKey) - _members.begin();
        }
        const std::size_t mask = _table.size() - 1;
        for (std::size_t place = Hash(key) & mask; _table[place] != 0; place = (place + 1) & mask)
            if (_members[_table[place] - 1].key == key) return _table[place] - 1;
        return _members.size();
    }
    Value& Add(std::string_view key)
    {
        constexpr std::size_t few = 16;
        _members.push_back({std::string(key), {}});
        if (_members.size() * 2 <= _table.size())
            Enter(_members.size() - 1);
        else if (!_table.empty() || _members.size() > few)
            EnterAll();
        return _members.back().value;
    }
    void Enter(std::size_t index)
    {
        const std::size_t mask = _table.size() - 1;
        std::size_t place = Hash(_members[index].key) & mask;
        while (_table[place] != 0) place = (place + 1) & mask;
        _table[place] = std::uint32_t(index + 1);
    }
    void EnterAll()
    {
        _table.assign(std::bit_ceil(_members.size() * 4), 0); // at least half of the table stays free
        for (std::size_t i = 0; i < _members.size(); ++i) Enter(i);
    }
    static std::size_t Hash(std::string_view key) { return std::hash<std::string_view>()(key); }

    std::vector<Member> _members;
    std::vector<std::uint32_t> _table; ///< hash table: a member's index + 1; 0 = free
};
