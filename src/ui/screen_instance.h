#pragma once

#include "engine/base/life.h"
#include "engine/base/type_name.h"
#include "engine/events/event.h"
#include "engine/scene/asset_handle.h"
#include "engine/screens/ui_frame.h"
#include "game.h"

#include <functional>
#include <string>
#include <string_view>

namespace velmora
{
using ScreenLoad = AssetHandle<Ref<SceneObject>>;

// The class of view that a presenter works with.
struct ViewType
{
    std::string_view name;
    ScreenController* (*on)(const SceneObject& object);
};
template <class T>
inline constexpr ViewType ViewTypeOf{FullTypeName<T>(),
                                     [](const SceneObject& object) -> ScreenController* { return object.Get<T>(); }};

// The screen that a presenter shows: found among the frame's, or made from the template of its id for this one
// opening. Presenters of windows and of panels do both alike.
class ScreenInstance
{
public:
    struct LoadEvents
    {
        const Event<>& begun;
        const Event<>& succeeded;
        const Event<>& failed;
    };

    ScreenInstance(UIFrame& frame, const ViewType& viewType);

    UIFrame& Frame() const { return *_uiFrame; }
    std::string_view ViewTypeName() const { return _viewType.name; }

    // Whether a template is on its way or there.
    bool IsLoadingOrLoaded() const;
    // Ends with the screen, hidden and not yet known to the frame.
    Task<Ref<ScreenController>> LoadAsync(std::string id, LoadEvents events,
                                          std::function<Task<>(ScreenLoad load)> wait);
    // The view of the frame's screen; an error when there is none of the right class.
    ScreenController& Find(const std::string& id) const;

    // The frame forgets what was loaded, which is destroyed with the handle: whoever hears that the screen has closed
    // still finds its objects.
    Disposable TakeAway();

private:
    Ref<UIFrame> _uiFrame;
    ViewType _viewType;
    ScreenLoad _asyncOperationHandle;
};

// Keeps a presenter and its collaborators in memory. A window can outlast the scene that it was opened from, and its
// buttons have to work to the end.
class KeptPresenter
{
public:
    explicit KeptPresenter(const void* presenter)
    {
        if (auto life = FindLife(presenter))
            _home = life->home.lock(), _presenter = life->object.lock();
    }

private:
    std::shared_ptr<Home> _home;
    std::shared_ptr<void> _presenter;
};

// Calls the presenter's method, and keeps it for that.
template <class T>
std::function<void()> Keeping(T* presenter, void (T::*method)())
{
    return [presenter, method, kept = KeptPresenter(presenter)] { (presenter->*method)(); };
}

// What a presenter hears of the buttons and lists in its view, for as long as the screen is open, and of models. Those
// may live as long as the presenter itself, so what keeps it ends here and not with them.
class ViewListeners
{
public:
    template <class T, class... Args, class... Params>
    void Add(Event<Args...>& event, T* presenter, void (T::*method)(Params...))
    {
        if (!_listening)
            _listening = Make<Listening>();
        auto keeper = _keeper.lock();
        if (!keeper)
            _keeper = keeper = std::make_shared<KeptPresenter>(presenter);
        event.Add(_listening.get(),
                  [presenter, method, keeper](Args... args)
                  {
                      auto kept = *keeper;
                      if constexpr (sizeof...(Params) == 0)
                          (presenter->*method)();
                      else
                          (presenter->*method)(args...);
                  });
    }
    // Events forget who has ended. Whoever calls it keeps the presenter.
    void End()
    {
        _listening = nullptr;
        if (auto keeper = _keeper.lock())
            *keeper = KeptPresenter(nullptr);
    }

private:
    struct Listening
    {
    };
    std::shared_ptr<Listening> _listening;
    std::weak_ptr<KeptPresenter> _keeper; // the listeners own it
};
}
