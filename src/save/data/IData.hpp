#pragma once
#include "engine/object/Object.hpp"

/// One kind of value that a `DataContainer` holds for a scene object, such as a villager's thirst.
class IData : public Object {};

/// Data that several containers may share.
class ISharedData : public IData {
public:
    virtual void Reset() = 0;
};

/// For data that has something to do when it is saved or loaded.
class IDataSaveEvent {
public:
    virtual ~IDataSaveEvent() = default;
    virtual void OnSave() {} ///< called right before the data are saved
    /// Called right after the data were read from a save. `originalData`: the authored data that were there before.
    /// Numbers that never change in play are taken from these, or whoever tunes them would reach only new players.
    virtual void OnLoad([[maybe_unused]] IData* originalData) {}
};
