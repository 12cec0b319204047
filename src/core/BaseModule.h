#pragma once

namespace cafe {

// A small kit for a piece of the game that is told apart into what it knows, what it shows and what it does.
class BaseModel {
public:
    virtual ~BaseModel() = default;
    void Init() { OnInit(); }

protected:
    virtual void OnInit() = 0;
};

template <class TModel>
class BaseView {
public:
    virtual ~BaseView() = default;
    void Init(TModel& shown) {
        model = &shown;
        OnInit();
    }
    virtual void Open() = 0;
    virtual void Close() = 0;

protected:
    virtual void OnInit() = 0;
    TModel* model = nullptr;
};

template <class TView, class TModel>
class BaseCtrl {
public:
    virtual ~BaseCtrl() = default;
    void Init(TView& itsView, TModel& itsModel) {
        view = &itsView;
        model = &itsModel;
        OnInit();
    }

protected:
    virtual void OnInit() = 0;
    TView* view = nullptr;
    TModel* model = nullptr;
};

template <class TModel, class TView, class TCtrl>
class BaseModule {
public:
    virtual ~BaseModule() = default;
    BaseModule() {
        model.Init();
        view.Init(model);
        ctrl.Init(view, model);
    }
    virtual void Open() { view.Open(); }
    virtual void Close() { view.Close(); }

protected:
    TModel model;
    TView view;
    TCtrl ctrl;
};

} // namespace cafe
