#pragma once

#include "engine/scene/template.h"
#include "engine/widgets/label.h"
#include "ui/windows/base_window.h"
#include "ui/windows/screen_ids.h"

namespace velmora
{
struct TutorialPopupProps : WindowProperties
{
    Template<> TutorialImageSceneObject;
    std::string TitleText;
    std::string TutorialText;
};

// Something new in this level: a picture, what it is called, and what to do with it.
class TutorialPopup : public BaseWindow
{
public:
    static constexpr const char* Id = ScreenIds::TutorialPopup;

    static void Describe(Fields<TutorialPopup>& fields);
    void ClearContent();

protected:
    void OnPropertiesSet() override;
    void OnDisable() override { ClearContent(); }

private:
    Ref<SceneObject> _container; // receives the picture
    Ref<Label> _titleLabel;
    Ref<Label> _textLabel;
    Ref<SceneObject> _tutorialContent;
};
}
