/*
 * Opens the popup that explains the boosters and carries one sprite from the caller to it. The
 * presenter puts the sprite into a properties object, and the popup reads it back when its
 * properties are set.
 */
#pragma once

#include "engine/widgets/image.h"
#include "ui/windows/base_window_presenter.h"
#include "ui/windows/screen_ids.h"

namespace velmora
{
struct PreLevelBoosterInfoPopupWindowProperties : WindowProperties
{
    Sprite BagOfBlastsSprite; // the popup has its own, without this one
};

// What each of the boosters does that a level can be begun with.
class PreLevelBoosterInfoPopup : public BaseWindow
{
public:
    static void Describe(Fields<PreLevelBoosterInfoPopup>& fields);

protected:
    void OnPropertiesSet() override;

private:
    Ref<Image> _bagOfBlasts;
};

class PreLevelBoosterInfoPresenter
    : public BaseWindowPresenter<PreLevelBoosterInfoPopup, PreLevelBoosterInfoPopupWindowProperties>
{
public:
    explicit PreLevelBoosterInfoPresenter(UIFrame& frame)
        : BaseWindowPresenter(frame, ScreenIds::PreLevelBoosterInfoPopup)
    {
    }

    Task<bool> TryInstantiateAndOpenWindowAsync(Sprite overrideSprite)
    {
        auto properties = std::make_shared<PreLevelBoosterInfoPopupWindowProperties>();
        properties->BagOfBlastsSprite = std::move(overrideSprite);
        // This method hides the base's of the same name, so the call has to name the base to reach
        // it.
        return BaseWindowPresenter::TryInstantiateAndOpenWindowAsync(std::move(properties));
    }
};
}
