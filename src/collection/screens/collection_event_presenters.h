#pragma once

#include "collection/screens/collection_event_kind.h"
#include "ui/panels/base_panel_presenter.h"
#include "ui/windows/base_window_presenter.h"

namespace velmora
{
// A window that each kind of event has for itself: the same presenter, another template. `Base` is any window's
// presenter, and gets the id that both go by.
template <class Base = BaseWindowPresenter<>>
class CollectionEventWindowPresenter : public Base
{
public:
    std::string WindowId() const override { return _kind.GetScreenId(Base::WindowId()); }

protected:
    template <class... Args>
    explicit CollectionEventWindowPresenter(const CollectionEventKind& kind, Args&&... args)
        : Base(std::forward<Args>(args)...)
        , _kind(kind)
    {
    }

private:
    const CollectionEventKind& _kind;
};

template <class Base = BasePanelPresenter<>>
class CollectionEventPanelPresenter : public Base
{
public:
    std::string PanelId() const override { return _kind.GetScreenId(Base::PanelId()); }

protected:
    template <class... Args>
    explicit CollectionEventPanelPresenter(const CollectionEventKind& kind, Args&&... args)
        : Base(std::forward<Args>(args)...)
        , _kind(kind)
    {
    }

private:
    const CollectionEventKind& _kind;
};
}
