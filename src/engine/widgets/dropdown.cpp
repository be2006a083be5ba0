/*
 * Holds a choice among options and shows it in the caption. A tap opens the list and creates a
 * button for each option; closing destroys them again, so rows exist only while it is open.
 * Choosing a row, touching elsewhere, tapping again or disabling the control closes it.
 */
#include "engine/widgets/dropdown.h"

#include "engine/widgets/button.h"
#include "engine/widgets/label.h"

namespace engine
{
namespace
{
const RegisterComponent<Dropdown> DropdownRegistered;
}

void Dropdown::Describe(Fields<Dropdown>& fields)
{
    fields.Of<Control>();
    fields("options", &Dropdown::_options)("value", &Dropdown::_value);
    fields("caption", &Dropdown::_caption);
    fields("list", &Dropdown::_list)("place", &Dropdown::_place)("row", &Dropdown::_row);
}

void Dropdown::Awake()
{
    SetValueSilently(_value);
    // A list that was left active in the template starts out hidden.
    Close();
}

void Dropdown::SetOptions(std::vector<std::string> options)
{
    _options = std::move(options);
    SetValueSilently(_value);
}

void Dropdown::SetValueSilently(int value)
{
    int last = static_cast<int>(_options.size()) - 1;
    // The upper bound goes last: with three options 5 becomes 2, and with none `last` is -1 and
    // wins over 0.
    _value = std::min(std::max(value, 0), last);
    if (_caption)
        _caption->SetText(_value < 0 ? "" : _options[static_cast<std::size_t>(_value)]);
}

void Dropdown::SetValue(int value)
{
    int before = _value;
    SetValueSilently(value);
    // Compared after clamping, so a value out of range that ends at the same choice tells nobody.
    if (_value != before)
        Tell(Object().Path(), ValueChanged, _value);
}

void Dropdown::OnPointerClick(const PointerEvent& event)
{
    if (event.button != PointerButton::Left || !IsUsable() || !_list)
        return;
    if (_list->IsActiveSelf())
        Close();
    else
        Open();
}

void Dropdown::Open()
{
    _list->SetActive(true);
    for (std::size_t i = 0; i < _options.size(); i++)
    {
        Button& row = _row.Create(&*_place);
        _rows.push_back(row.Object());
        row.Object().SetActive(true);
        row.Object().GetInChildren<Label>(true)->SetText(_options[i]);
        row.Clicked.Add(&row,
                        [this, i]
                        {
                            // Closed first, so whoever hears of the new value finds the list
                            // already shut.
                            Close();
                            SetValue(static_cast<int>(i));
                        });
    }
}

void Dropdown::Close()
{
    // The member is emptied before any row is destroyed, and rows that are already gone are
    // skipped.
    for (auto& row : std::exchange(_rows, {}))
        if (row)
            row->Destroy();
    if (_list)
        _list->SetActive(false);
}

void Dropdown::Update()
{
    Control::Update();
    if (_list && _list->IsActiveSelf() && IsTouchedElsewhere())
        Close();
}

void Dropdown::OnDisable()
{
    Control::OnDisable();
    Close();
}
}
