#pragma once

#include "core/ClassName.h"
#include "core/Singleton.h"
#include "engine/time/Clock.h"
#include "engine/time/Routine.h"
#include "moba/match/MOBAController.h"
#include "moba/match/MOBAFactory.h"
#include "moba/qte/IMOBAQteController.h"
#include "moba/qte/MOBAQteModel.h"

#include <functional>

namespace cafe {

// Leads through a quick game: opens its view, lets the model run, has the result shown and closes the view. `Game` is
// the class that derives from it. Whoever destroys the view ends the game.
template <class Game, class Model, class View>
class MOBAQteController : public Singleton<Game>, public IMOBAQteController {
public:
    engine::Node* GetRoot() const final { return view_ ? &view_->GetNode() : nullptr; }

    void OpenView(engine::Node* viewParent, const MOBAQTEInitArgs& args, Callback<bool> onComplete) final {
        CloseView();
        onComplete_ = std::move(onComplete);
        view_ = MOBAFactory::CreateGameObject<View>(ClassName(typeid(View)), viewParent);
        model.Reset(args.releaseDegree01);
        model.onFinish = {this, &MOBAQteController::Finish};
        if (view_) {
            Init(args);
        }
    }

    void StartGame() final {
        if (view_ && !model.isGameRunning) {
            model.isGameRunning = true;
            engine::Routines::Get().Start(*this, Run());
        }
    }

    Model model;

protected:
    virtual void Init(const MOBAQTEInitArgs& args) = 0; // the view, as it follows the model

    // The view shows a value of the model, as it is now and from now on: by one of its methods, or by a lambda that is
    // given the view.
    template <class T, class F>
    void Follow(ModelProperty<T>& value, F show) {
        View* const view = view_.Get();
        value.onValueChanged.Add(view, [view, &value, show] { std::invoke(show, *view, value.Value()); });
        value.UpdateValue();
    }

    Ref<View> view_;

private:
    engine::Routine Run() {
        while (view_ && model.isGameRunning) {
            model.Update(engine::Clock::kFixedStep);
            co_await engine::NextFixedStep{};
        }
    }

    void Finish(float resultDelay) {
        view_->SetHideHandle();
        MOBAController::Instance().ShowQTEEventResult(GetRoot(), model.isGameWin, RuneTyoe(),
                                                      {this, &MOBAQteController::Complete}, resultDelay);
    }

    void Complete() {
        const Callback<bool> complete = std::exchange(onComplete_, {});
        CloseView();
        complete(model.isGameWin);
    }

    void CloseView() {
        if (view_) {
            view_->GetNode().Destroy();
        }
        view_ = {};
    }

    Callback<bool> onComplete_;
};

} // namespace cafe
