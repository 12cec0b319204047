#pragma once

#include "core/GameBase.h"
#include "engine/time/Routine.h"
#include "engine/ui/Button.h"

namespace cafe {

class PopBase;
enum class PopName;

// A part of a pop that wants to know when its pop opens and closes, like the pages behind its tabs.
class PopPage : public GameBase {
public:
    virtual void OnBasePopOpened() {}
    virtual void OnBasePopClosed() {}

    FIELDS(PopPage, GameBase)
};

// A dialog of the game. `PopManager` shows one at a time; this one then darkens and blocks what is behind.
//
//     class Pop_Skin final : public PopBase {
//     public:
//         void Opened() override;
class PopBase : public GameBase {
public:
    PopName Name() const { return popName_; }
    bool IsOpening() const { return isOpening_; } // it is on show

    // Called by `PopManager` when the pop's turn comes, or directly by who can't wait.
    void Open();
    // Also what its close button does.
    void Close();
    // Once, at the next close. A new one replaces it.
    void SetOnCloseCallback(Callback<> onClose) { onCloseCallback_ = std::move(onClose); }
    // Until it has been shown and closed again, however long others keep it waiting. On another host than the pop:
    // `StartRoutine(pop->IWaitUntilClose(0.1F))`.
    engine::Routine IWaitUntilClose(float checkDelay = 0) { return WaitUntilClose(this, checkDelay); }

    // What it shows, for pops that are told by an id.
    virtual void SetID(std::string_view) {}

    void Init(PopName name); // by the manager, once
    void Validate() override;
    void Created() override;

protected:
    virtual void OnInited() {}
    virtual void OpenEffect(Callback<> callBack);
    virtual void Opened() {}
    virtual void Closed() {}

private:
    static engine::Routine WaitUntilClose(Ref<PopBase> pop, float checkDelay);

    PopName popName_{};
    bool inited_ = false;
    bool isOpening_ = false;
    int openTimes_ = 0, closeTimes_ = 0;
    Callback<> onCloseCallback_;

    Ref<engine::Button> CloseButtonDefault; // "Close" where nothing is said
    std::vector<Ref<PopPage>> SubPages;

    FIELDS(PopBase, GameBase, CloseButtonDefault, SubPages, Close)
};

} // namespace cafe
