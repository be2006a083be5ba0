#pragma once

#include "engine/scene/template.h"
#include "engine/widgets/control.h"

#include <string>
#include <vector>

namespace engine
{
class Button;
class Label;

// One choice of many: shows the chosen one, and all of them when it is tapped.
class Dropdown : public Control, public IPointerClickHandler
{
public:
    static void Describe(Fields<Dropdown>& fields);

    Event<int> ValueChanged;

    const std::vector<std::string>& Options() const { return _options; }
    // The choice stays where it is, as far as there are so many.
    void SetOptions(std::vector<std::string> options);
    // The chosen one's place, -1 when there are none.
    int Value() const { return _value; }
    void SetValue(int value);
    void SetValueSilently(int value);

    void OnPointerClick(const PointerEvent& event) override;

protected:
    void Awake() override;
    void Update() override;
    void OnDisable() override;

private:
    void Open();
    void Close();

    std::vector<std::string> _options;
    int _value = 0;
    Ref<Label> _caption;
    Ref<SceneObject> _list;  // shown while it is open
    Ref<SceneObject> _place; // where its rows go
    Template<Button> _row;   // with a label somewhere in it
    std::vector<Ref<SceneObject>> _rows;
};
}
