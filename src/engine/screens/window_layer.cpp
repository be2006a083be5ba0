#include "engine/screens/window_layer.h"

#include "engine/tasks/time.h"
#include "engine/widgets/canvas_group.h"

namespace engine
{
namespace
{
const RegisterComponent<WindowLayer> WindowLayerRegistered;
constexpr float SecondsToDarken = 0.2f;
constexpr float Lingering = 2.5f; // of that time the sheet takes to go: when another popup follows, nothing flashes
}

void WindowLayer::Describe(Fields<WindowLayer>& fields)
{
    fields("backdrop", &WindowLayer::_backdrop);
}

void WindowLayer::PutOnTop(WindowController& window)
{
    std::erase(_open, &window);
    _open.push_back(&window);
    window.Object().SetParent(&Object(), false);
    window.Object().SetAsLastSibling();
    PlaceBackdrop();
}

void WindowLayer::Forget(const ScreenController& window)
{
    if (std::erase(_open, &window))
        PlaceBackdrop();
}

void WindowLayer::PlaceBackdrop()
{
    auto popup = std::ranges::find_if(_open.rbegin(), _open.rend(), &WindowController::IsPopup);
    _isDark = popup != _open.rend();
    if (!_backdrop || !_isDark)
        return;
    _backdrop->SetAsFirstSibling();
    _backdrop->SetSiblingIndex((*popup)->Object().SiblingIndex() - 1);
    _backdrop->SetActive(true);
}

void WindowLayer::Update()
{
    if (!_backdrop || !_backdrop->IsActiveSelf())
        return;
    float step = Time::RealDelta / SecondsToDarken;
    _darkness = std::clamp(_darkness + (_isDark ? step : -step), 0.0f, Lingering);
    auto& group = _backdrop->Require<CanvasGroup>();
    group.SetAlpha(std::min(_darkness, 1.0f));
    // What comes next may lie on top already, but what lies below can't be pressed before it can be seen.
    group.SetBlocksPointer(_isDark || _darkness >= 1);
    if (!_isDark && _darkness == 0)
        _backdrop->SetActive(false);
}
}
