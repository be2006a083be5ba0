#include "engine/screens/window_layer.h"

#include "engine/tasks/time.h"
#include "engine/widgets/canvas_group.h"

namespace engine
{
namespace
{
const RegisterComponent<WindowLayer> WindowLayerRegistered;
constexpr float SecondsToDarken = 0.2f;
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
    auto& group = _backdrop->Require<CanvasGroup>();
    float step = Time::RealDelta / SecondsToDarken;
    group.SetAlpha(std::clamp(group.Alpha() + (_isDark ? step : -step), 0.0f, 1.0f));
    group.SetBlocksPointer(_isDark);
    if (!_isDark && group.Alpha() == 0)
        _backdrop->SetActive(false);
}
}
