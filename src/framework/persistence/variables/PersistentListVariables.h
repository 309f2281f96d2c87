/*
 * Wraps a vector in a save object, so that a whole list is loaded and saved as the value of one
 * variable. List() on the variable goes through GetValue, which loads the entry at first use, and
 * then gives out the stored vector itself. Edits through it therefore raise no change event.
 */
#pragma once
// Saved lists. Whoever changes one marks the variable dirty. A new kind registers both its variable and its
// PersistentListSaveObject<T>.

#include "framework/persistence/variables/APersistentVariableDirty.h"

namespace Qorv {

template <class T> class PersistentListSaveObject : public APersistentVariableSaveObjectDirty {
public:
    // The empty default lets the object be made without arguments, as New<T>() in
    // APersistentVariable does.
    explicit PersistentListSaveObject(std::vector<T> list = {}) : list_(std::move(list)) {}

    std::vector<T>& List() { return list_; }

    static void Describe(TypeBuilder<PersistentListSaveObject>& type) {
        type.template Base<APersistentVariableSaveObjectDirty>();
        type.Saved("L", &PersistentListSaveObject::list_).Replace();
    }

private:
    std::vector<T> list_;
};

template <class T> class APersistentListVariable : public APersistentVariableDirty<PersistentListSaveObject<T>> {
public:
    // The reference points into the current save object. Fetch it again after an unload or
    // SetValue, which can release that object.
    std::vector<T>& List() { return this->GetValue()->List(); }

    static void Describe(TypeBuilder<APersistentListVariable>& type) {
        type.template Base<APersistentVariableDirty<PersistentListSaveObject<T>>>();
        type.Field("InitialValue", &APersistentListVariable::InitialValue_);
    }

protected:
    Ref<PersistentListSaveObject<T>> GetDefaultValue() override {
        // The constructor takes the list by value, so edits change a copy and InitialValue_ stays
        // as it is for the next default.
        return New<PersistentListSaveObject<T>>(InitialValue_);
    }

private:
    std::vector<T> InitialValue_;
};

class PersistentIntListVariable : public APersistentListVariable<int> {};
class PersistentLongListVariable : public APersistentListVariable<std::int64_t> {};
class PersistentFloatListVariable : public APersistentListVariable<float> {};
class PersistentDoubleListVariable : public APersistentListVariable<double> {};
class PersistentStringListVariable : public APersistentListVariable<std::string> {};

} // namespace Qorv
