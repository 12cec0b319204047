#pragma once

#include "core/GameBase.h"
#include "engine/ui/Button.h"
#include "ui/PopBase.h"

namespace cafe {

enum class StackPopEnum;

// A smaller dialog that opens over pops or the hall at once, and over other stacked pops.
class StackPopBase : public GameBase {
public:
    StackPopEnum Name() const { return stackPopName_; }
    bool IsOpen() const { return isOpen_; }

    // The pop that has to be open below it; `Any` when there needn't be one.
    virtual PopName ParentPop() const = 0;
    PopBase* GetParentPop() const;
    virtual bool CanOpen() const;

    void Open();
    void Close();
    // At the next close, once; several may wait.
    void SetOnCloseCallback(const Callback<>& onClose) { onClose_.push_back(onClose); }

    void Init(StackPopEnum name); // by the manager, once
    void Validate() override;
    void Created() override;

protected:
    virtual void Opened() {}
    virtual void Closed() {}

private:
    friend class StackPopManager;

    StackPopEnum stackPopName_{};
    bool isOpen_ = false;
    std::vector<Callback<>> onClose_;

    Ref<engine::Button> CloseButtonDefault; // "Close" where nothing is said
    bool m_UseApearEffect = true;
    bool isCloseByClickMask = true; // a tap beside it closes it; never one whose template names a button

    FIELDS(StackPopBase, GameBase, CloseButtonDefault, m_UseApearEffect, isCloseByClickMask, Close)
};

} // namespace cafe
