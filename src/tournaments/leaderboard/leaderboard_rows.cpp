/*
 * Lays out a board's rows and animates the player's climb from the bottom to their place. Rows are
 * added in order of place, FitRows shrinks the list to them, and ShowAsync then runs slide-in,
 * climb and landing effect one after another. _rowsToClimb ties these together: the climb lowers
 * it to 0, MoveBeaten shifts the beaten rows by it, and PlacePlayer positions the player's row
 * from it in LateUpdate.
 */
#include "tournaments/leaderboard/leaderboard_rows.h"

#include "animation/composites/composite_effect.h"
#include "engine/tasks/waits.h"
#include "engine/tweens/tweens.h"
#include "engine/widgets/layout.h"
#include "foundation/random/numbers.h"

#include <algorithm>
#include <cmath>

namespace velmora
{
namespace
{
const RegisterComponent<LeaderboardRows> LeaderboardRowsRegistered;

constexpr float SecondsToSlideIn = 0.4f;
constexpr float SecondsBetweenRows = 0.06f;
constexpr float SecondsPerRowClimbed = 0.2f;
constexpr float LongestClimb = 3;
}

void LeaderboardRows::Describe(Fields<LeaderboardRows>& fields)
{
    fields("list", &LeaderboardRows::_list)("row", &LeaderboardRows::_row)("playerRow", &LeaderboardRows::_playerRow);
    fields("group", &LeaderboardRows::_group);
}

PlayerRow& LeaderboardRows::AddRow(bool isPlayer)
{
    auto& rows = _list->Content();
    if (!isPlayer)
    {
        auto& row = _row.Create(&rows);
        _rows.push_back({&row.Object()});
        return row;
    }
    // The player's row hangs on this object, outside the scrolled content, so that it can stay in
    // sight. An empty object of the same size keeps its slot in the list.
    auto& row = _playerRow.Create(&Object());
    auto& place = SceneObject::Create("PlayersPlace", &rows);
    place.SetPlacement({.size = row.Object().Size()});
    _playersPlace = &place;
    _player = &row.Object();
    _rows.push_back({&place});
    return row;
}

void LeaderboardRows::FitRows()
{
    if (_rows.empty())
        return;
    auto& padding = _list->Content().Require<LayoutGroup>().Padding();
    float needed = padding.top + padding.bottom + RowStep() * static_cast<float>(_rows.size());
    // The height can shrink but not grow. Two rows with a step of 110 and 10 of padding need 230,
    // so a higher list is cut to that.
    Object().SetSize({Object().Size().x, std::min(Object().Size().y, needed)});
}

float LeaderboardRows::RowStep() const
{
    return _rows.front().object->Size().y + _list->Content().Require<LayoutGroup>().Spacing();
}

int LeaderboardRows::VisibleRows() const
{
    auto& padding = _list->Content().Require<LayoutGroup>().Padding();
    // Rounded down to whole rows: a viewport of 560 with 10 of padding and a step of 110 shows 5.
    return static_cast<int>((_list->Viewport().Size().y - padding.top - padding.bottom) / RowStep());
}

float LeaderboardRows::ScrollFor(int playerPlace) const
{
    // With 5 rows in sight, place 8 leaves 3 hidden; at a step of 110 and a spacing of 10 that
    // scrolls by 320. Up to place 5 nothing is scrolled.
    int hidden = playerPlace - VisibleRows();
    return hidden < 1 ? 0 : RowStep() * static_cast<float>(hidden) - _list->Content().Require<LayoutGroup>().Spacing();
}

Task<> LeaderboardRows::ShowAsync(int playerPlace, int playerScore)
{
    auto token = Token();
    LayOut(_list->Content());
    // Resting heights are read after the layout and before anything is shifted, as MoveBeaten adds
    // its offset to them.
    for (auto& row : _rows)
        row.y = row.object->LocalPosition().y;
    // Place 3 of 10 leaves 7 rows to climb, and the count starts at 10.
    _rowsToClimb = static_cast<float>(std::ssize(_rows) - playerPlace);
    MoveBeaten(playerPlace);
    PlayerCounted(static_cast<int>(_rows.size()), 0);
    _list->SetScrolledPart({0, 1});
    SlideIn();
    _group->SetTint({1, 1, 1, 1});
    co_await Delay(SecondsToSlideIn + SecondsBetweenRows * static_cast<float>(VisibleRows()), token);
    co_await ClimbAsync(playerPlace, playerScore);
    if (auto* landing = _player->GetInChildren<CompositeEffect>())
        co_await landing->PlayAsync(token);
}

void LeaderboardRows::SlideIn()
{
    float width = _list->Viewport().Size().x;
    int count = static_cast<int>(_rows.size()), first = std::max(count - VisibleRows() - 1, 0);
    for (int i = first; i < count; i++)
    {
        auto& row = *_rows[i].object;
        float x = row.LocalPosition().x;
        row.SetLocalPosition({x + width, row.LocalPosition().y});
        MoveX(row, x, SecondsToSlideIn, Space::Local)
            .Ease(Ease::OutCubic)
            .Delay(SecondsBetweenRows * static_cast<float>(i - first));
    }
}

// The list follows, unless a finger takes it.
Task<> LeaderboardRows::ClimbAsync(int playerPlace, int playerScore)
{
    auto& content = _list->Content();
    float rows = _rowsToClimb, from = content.LocalPosition().y;
    // The wanted scroll minus the present one; a negative way leads back towards the top.
    float way =
        ScrollFor(playerPlace) - _list->ScrolledPart().y * std::max(content.Size().y - _list->Viewport().Size().y, 0.f);
    auto climb = [=, this, &content, last = from](float part) mutable
    {
        _rowsToClimb = rows * (1 - part);
        MoveBeaten(playerPlace);
        PlayerCounted(playerPlace + static_cast<int>(std::lround(_rowsToClimb)),
                      static_cast<int>(std::lround(static_cast<float>(playerScore) * part)));
        // A position more than 1 away from the one last set here means that something else has
        // moved the list, so it is left alone. Place and points are updated above and go on
        // counting.
        if (std::abs(content.LocalPosition().y - last) > 1)
            return;
        last = from + way * part;
        content.SetLocalPosition({content.LocalPosition().x, last});
    };
    // 7 rows take 1.4 seconds; fewer than 5 still take 1, and more than 15 take 3.
    co_await Number(*this, 0, 1, std::clamp(rows * SecondsPerRowClimbed, 1.f, LongestClimb), climb)
        .Ease(Ease::InOutCubic)
        .AsTask(Token());
}

// Those that are still ahead of the player stand one place higher than in the end.
void LeaderboardRows::MoveBeaten(int playerPlace)
{
    float step = RowStep();
    // Places count from 1 and indexes from 0, so this starts at the row just behind the player's.
    for (int i = playerPlace; i < std::ssize(_rows); i++)
        if (auto& [row, y] = _rows[i]; row)
        {
            // With 2.4 rows to climb, the first two beaten rows stand a full step higher, the
            // third 0.4 of one, and later ones at their own height. The shown number changes
            // halfway.
            float ahead = std::clamp(_rowsToClimb - static_cast<float>(i - playerPlace), 0.f, 1.f);
            row->SetLocalPosition({row->LocalPosition().x, y + step * ahead});
            row->Require<PlayerRow>().SetPlace(IntExtensions::ToOrdinal(ahead >= 0.5f ? i : i + 1));
        }
}

void LeaderboardRows::PlacePlayer()
{
    if (!_playersPlace || !_player)
        return;
    Vec2 place = Object().ToLocal(_playersPlace->ToWorld(_playersPlace->LocalRect().Center()));
    place.y -= _rowsToClimb * RowStep();
    Rect room = Object().LocalRect();
    float half = _player->Size().y / 2;
    // Clamped so that the whole row stays inside: 100 high in a room from -300 to 300, its centre
    // keeps between -250 and 250.
    _player->SetLocalPosition({room.Center().x, std::clamp(place.y, room.y + half, room.Top() - half)});
}
}
