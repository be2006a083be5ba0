#pragma once

#include "engine/time/date_time.h"
#include "engine/widgets/button.h"
#include "engine/widgets/label.h"
#include "ui/windows/base_window.h"

namespace velmora
{
// One of the two saves that the player can go on with.
struct SaveProgressPopupOptionViewProperties
{
    static constexpr const char* Local = "local";
    static constexpr const char* Remote = "remote";

    std::string Option;
    DateTime LastPlayedTime;
    std::string UserId;
    int UserLevel = 0;
    int UserCoins = 0;
    int UserStars = 0;
};

struct SaveProgressPopupProperties : WindowProperties
{
    SaveProgressPopupOptionViewProperties LocalSaveProgressPopupOptionViewProperties;
    SaveProgressPopupOptionViewProperties RemoteSaveProgressPopupOptionViewProperties;
    // One of the two above; null until the player has chosen.
    const SaveProgressPopupOptionViewProperties* SelectedSaveProgressPopupOptionViewProperties = nullptr;
};

// What a save holds, and the button that chooses it.
class SaveProgressPopupOptionView : public Component
{
public:
    static void Describe(Fields<SaveProgressPopupOptionView>& fields);

    Event<> Selected;

    void Init(const SaveProgressPopupOptionViewProperties& properties);

protected:
    void Awake() override;

private:
    Ref<Label> _lastPlayedTime;
    Ref<Label> _level;
    Ref<Label> _coins;
    Ref<Label> _stars;
    Ref<Button> _selectButton;
};

// Shows both saves side by side.
class SaveProgressPopup : public BaseWindow
{
public:
    static void Describe(Fields<SaveProgressPopup>& fields);

    Event<const SaveProgressPopupOptionViewProperties&> Selected;

protected:
    void AddListeners() override;
    void RemoveListeners() override;
    void OnPropertiesSet() override;

private:
    Ref<SaveProgressPopupOptionView> _local;
    Ref<SaveProgressPopupOptionView> _remote;
};
}
