/*
 * Makes the ready tweens for places, sizes, angles, looks and numbers. Most are a ValueTween with
 * one function that reads and one that sets; PathTween follows a measured way and SwingTween goes
 * through offsets around a starting place. Each reads its start in Begin, not when it is made, and
 * then sets a value in each Show. The functions at the end of each section pick the kind, name the
 * owner and hand the state to Start.
 */
#include "engine/tweens/tweens.h"

#include "engine/scene/scene_object.h"
#include "engine/tweens/tween_state.h"

#include <random>

namespace engine
{
namespace
{
using detail::TweenState;

// At its end a change is exactly where it was meant to go.
template <class T>
T Between(const T& from, const T& to, float part)
{
    // Interpolating with rounding could miss the target by a little. Parts above 1 are allowed: an
    // incremental loop or an ease that overshoots goes on past the target.
    return part == 1 ? to : Lerp(from, to, part);
}
long long Between(long long from, long long to, float part)
{
    // A float holds whole numbers exactly only up to 16,777,216, so large counts are interpolated
    // as doubles. Halfway from 3 to 10 is 6.5 and gives 7.
    return part == 1 ? to : std::llround(std::lerp(static_cast<double>(from), static_cast<double>(to), part));
}

float Rounded(float value)
{
    return std::round(value);
}
Vec2 Rounded(Vec2 value)
{
    return {std::round(value.x), std::round(value.y)};
}
Color Rounded(Color value)
{
    // Stays as it is. The overload has to exist because ValueTween names Rounded for each of its
    // types.
    return value;
}
long long Rounded(long long value)
{
    return value;
}

// Needed by End for a relative tint. Alpha is added too, and nothing is held within a range.
Color operator+(Color a, Color b)
{
    return {a.r + b.r, a.g + b.g, a.b + b.b, a.a + b.a};
}

// From a value to another one. What it reads and sets are functions small enough to need no memory of their own.
template <class T>
class ValueTween : public TweenState
{
public:
    using Get = std::function<T()>;
    using Set = std::function<void(T)>;

    ValueTween(const TweenOwner& owner, Get get, Set set, T to, float seconds)
        : TweenState(owner, seconds)
        , _get(std::move(get))
        , _set(std::move(set))
        , _target(to)
    {
    }

protected:
    // Decides where the tween goes once the start is known. RotateTween replaces it with its own
    // rules for angles.
    virtual T End(T from, T target) const { return isRelative ? from + target : target; }

private:
    void Begin() override
    {
        _from = _get();
        // The target is kept apart from the end, so that Begin can run again. A relative tween by
        // 2 goes from 0 to 2 and, begun anew there, from 2 to 4.
        _to = End(_from, _target);
    }
    void Show(int loopNumber, float part) override
    {
        // From 0 to 10, incremental loop 2 at an eased part of 0.5 gives 2.5 and so 25.
        T value = Between(_from, _to, (loop == Loop::Incremental ? loopNumber : 0) + Eased(part));
        _set(isSnapped ? Rounded(value) : value);
    }

    Get _get;
    Set _set;
    T _target;
    T _from{};
    T _to{};
};

// The two functions take no part in finding T, so lambdas can be passed and are turned into
// std::function.
template <class T>
Tween Change(const TweenOwner& owner, std::type_identity_t<std::function<T()>> get,
             std::type_identity_t<std::function<void(T)>> set, T to, float seconds)
{
    return Start(std::make_shared<ValueTween<T>>(owner, std::move(get), std::move(set), to, seconds));
}

Vec2 Place(const SceneObject& object, Space space)
{
    if (space == Space::World)
        return object.Position();
    // Whatever is neither World nor Local is read as anchored; SetPlace chooses in the same way,
    // so what is read can be written back.
    return space == Space::Local ? object.LocalPosition() : object.AnchoredPosition();
}

void SetPlace(SceneObject& object, Space space, Vec2 place)
{
    if (space == Space::World)
        object.SetPosition(place);
    else if (space == Space::Local)
        object.SetLocalPosition(place);
    else
        object.SetAnchoredPosition(place);
}
}

// ---- Places

Tween Move(SceneObject& object, Vec2 to, float seconds, Space space)
{
    return Change<Vec2>(
        object, [&object, space] { return Place(object, space); },
        [&object, space](Vec2 place) { SetPlace(object, space, place); }, to, seconds);
}

Tween MoveX(SceneObject& object, float to, float seconds, Space space)
{
    // The other coordinate is read afresh at each step, so a MoveY on the same object can run
    // beside this one.
    return Change<float>(
        object, [&object, space] { return Place(object, space).x; },
        [&object, space](float x) { SetPlace(object, space, {x, Place(object, space).y}); }, to, seconds);
}

Tween MoveY(SceneObject& object, float to, float seconds, Space space)
{
    return Change<float>(
        object, [&object, space] { return Place(object, space).y; },
        [&object, space](float y) { SetPlace(object, space, {Place(object, space).x, y}); }, to, seconds);
}

namespace
{
class PathTween : public TweenState
{
public:
    PathTween(SceneObject& object, std::vector<Vec2> points, float seconds, PathKind kind, Space space)
        : TweenState(object, seconds)
        , _object(object)
        , _points(std::move(points))
        , _kind(kind)
        , _space(space)
    {
    }

private:
    void Begin() override
    {
        _start = Place(_object, _space);
        // Works on a copy, since a relative way adds the start to each point and Begin may run
        // more than once.
        auto points = _points;
        if (isRelative)
            for (Vec2& point : points)
                point += _start;
        // The way can only be built now that the start is known. A wrong number of Bezier points
        // is therefore reported when the tween begins, not by MoveAlong.
        _path = Path(_start, std::move(points), _kind);
    }
    void Show(int loopNumber, float part) override
    {
        // Each incremental loop moves the whole way on by the distance from its start to its end:
        // if that is (3, 0), loop 2 is shifted by (6, 0).
        Vec2 comeFar = (_path.End() - _start) * (loop == Loop::Incremental ? loopNumber : 0);
        SetPlace(_object, _space, _path.At(Eased(part)) + comeFar);
    }

    SceneObject& _object;
    std::vector<Vec2> _points;
    PathKind _kind;
    Space _space;
    Vec2 _start;
    Path _path;
};

enum class Swung
{
    Position,
    Scale
};

// Out of its place, and from there by way of several points. The last one is where it stays.
class SwingTween : public TweenState
{
public:
    // The points are offsets from the starting value, not from each other, and there must be at
    // least one. The seconds are shared equally among them.
    SwingTween(SceneObject& object, Swung swung, std::vector<Vec2> points, float seconds, bool isEven = false)
        : TweenState(object, seconds)
        , _object(object)
        , _swung(swung)
        , _points(std::move(points))
        , _isEven(isEven)
    {
    }

private:
    void Begin() override { _start = _swung == Swung::Scale ? _object.LocalScale() : _object.LocalPosition(); }
    // The loop number isn't used: each loop swings around the same start.
    void Show(int, float part) override
    {
        float place = part * _points.size();
        // With 4 points, part 0.6 gives 2.4: 0.4 of the way from the second point to the third.
        // Part 1 gives 4, which is held at the last index, so that within becomes 1.
        auto swing = std::min(static_cast<std::size_t>(place), _points.size() - 1);
        Vec2 from = swing > 0 ? _points[swing - 1] : Vec2{};
        float within = place - swing;
        // The ease works on each swing by itself, not on the whole, so each one slows down at its
        // turning point. An even one moves steadily.
        Vec2 value = _start + Between(from, _points[swing], _isEven ? within : Eased(within));
        if (_swung == Swung::Scale)
            _object.SetLocalScale(value);
        else
            _object.SetLocalPosition(value);
    }

    SceneObject& _object;
    Swung _swung;
    std::vector<Vec2> _points;
    bool _isEven;
    Vec2 _start;
};

int CountSwings(float seconds, int vibrato)
{
    // Vibrato counts swings per second: 10 over 0.5 seconds make 5. Two is the least, one out and
    // one back, and it keeps count - 1 from being a zero divisor.
    return std::max(2, static_cast<int>(std::lround(vibrato * seconds)));
}

std::vector<Vec2> PunchPoints(Vec2 by, float seconds, int vibrato, float elasticity)
{
    int count = CountSwings(seconds, vibrato);
    std::vector<Vec2> points(count);
    // The swings change sides and die away, with the odd ones weakened by the elasticity. Five
    // swings with elasticity 0.5 give the factors 1, -0.375, 0.5, -0.125 and, left at zero, the
    // last point, which leads back to the start.
    for (int i = 0; i < count - 1; i++)
        points[i] = by * ((i % 2 ? -elasticity : 1) * (count - 1 - i) / (count - 1));
    return points;
}

std::vector<Vec2> ShakePoints(Vec2 strength, float seconds, int vibrato, float randomness)
{
    // What only pleases the eye draws from a source of its own, so that it doesn't change the game's chances.
    static std::minstd_rand random(1);
    // The range needs a randomness of zero or more. With zero the shake goes to and fro along one
    // line.
    std::uniform_real_distribution<float> stray(-randomness, randomness);
    int count = CountSwings(seconds, vibrato);
    std::vector<Vec2> points(count);
    float angle = std::uniform_real_distribution<float>(0, 360)(random);
    // Each swing goes to about the opposite side, 180 degrees on and off by the stray, and gets
    // weaker: five swings have 1, 0.75, 0.5, 0.25 and 0 of the strength.
    for (int i = 0; i < count - 1; i++, angle += 180 + stray(random))
        points[i] = Scaled(Rotated({1, 0}, angle), strength) * (static_cast<float>(count - 1 - i) / (count - 1));
    return points;
}
}

Tween MoveAlong(SceneObject& object, std::vector<Vec2> points, float seconds, PathKind kind, Space space)
{
    return Start(std::make_shared<PathTween>(object, std::move(points), seconds, kind, space));
}

Tween MoveThrough(SceneObject& object, std::vector<Vec2> distances, float secondsEach)
{
    // SwingTween takes the number of points less one as its last index, which must not fall below
    // zero.
    if (distances.empty())
        throw std::invalid_argument("There is no place to go to");
    // Worked out before the list is moved away. Three distances at 0.2 seconds each take 0.6, and
    // as the swings are even, each is passed at a steady pace.
    float seconds = secondsEach * distances.size();
    return Start(std::make_shared<SwingTween>(object, Swung::Position, std::move(distances), seconds, true));
}

Tween PunchPosition(SceneObject& object, Vec2 by, float seconds, int vibrato, float elasticity)
{
    // The last point is zero, so at its end the object is back where it stood when the tween
    // began.
    auto points = PunchPoints(by, seconds, vibrato, elasticity);
    return Start(std::make_shared<SwingTween>(object, Swung::Position, std::move(points), seconds));
}

Tween PunchScale(SceneObject& object, Vec2 by, float seconds, int vibrato, float elasticity)
{
    auto points = PunchPoints(by, seconds, vibrato, elasticity);
    return Start(std::make_shared<SwingTween>(object, Swung::Scale, std::move(points), seconds));
}

Tween ShakePosition(SceneObject& object, Vec2 strength, float seconds, int vibrato, float randomness)
{
    auto points = ShakePoints(strength, seconds, vibrato, randomness);
    return Start(std::make_shared<SwingTween>(object, Swung::Position, std::move(points), seconds));
}

// ---- Sizes and angles

Tween Scale(SceneObject& object, Vec2 to, float seconds)
{
    return Change<Vec2>(
        object, [&object] { return object.LocalScale(); }, [&object](Vec2 scale) { object.SetLocalScale(scale); }, to,
        seconds);
}

Tween Scale(SceneObject& object, float to, float seconds)
{
    return Scale(object, Vec2{to, to}, seconds);
}

Tween ScaleX(SceneObject& object, float to, float seconds)
{
    // As with MoveX, the other axis is read at each step, so ScaleX and ScaleY can run side by
    // side.
    return Change<float>(
        object, [&object] { return object.LocalScale().x; },
        [&object](float x) { object.SetLocalScale({x, object.LocalScale().y}); }, to, seconds);
}

Tween ScaleY(SceneObject& object, float to, float seconds)
{
    return Change<float>(
        object, [&object] { return object.LocalScale().y; },
        [&object](float y) { object.SetLocalScale({object.LocalScale().x, y}); }, to, seconds);
}

namespace
{
// Differs from other value tweens only in where it ends; the angle between is interpolated as a
// plain number.
class RotateTween : public ValueTween<float>
{
public:
    RotateTween(SceneObject& object, float degrees, float seconds, RotateMode mode, bool inWorld)
        : ValueTween(
              object, [&object, inWorld] { return inWorld ? object.Angle() : object.LocalAngle(); },
              [&object, inWorld](float angle) { inWorld ? object.SetAngle(angle) : object.SetLocalAngle(angle); },
              degrees, seconds)
        , _mode(mode)
    {
    }

private:
    float End(float from, float degrees) const override
    {
        // Relative goes before the mode, so even with Full the degrees are added to the start.
        if (isRelative || _mode == RotateMode::Add)
            return from + degrees;
        // Full goes through the plain numbers: from 350 to 10 it turns back by 340. Otherwise the
        // remainder, between -180 and 180, picks the shorter way: -340 becomes 20, and it ends at
        // 370, which is the same direction as 10.
        return _mode == RotateMode::Full ? degrees : from + std::remainder(degrees - from, 360.0f);
    }

    RotateMode _mode;
};
}

Tween Rotate(SceneObject& object, float degrees, float seconds, RotateMode mode, Space space)
{
    // Any space other than World turns the local angle.
    return Start(std::make_shared<RotateTween>(object, degrees, seconds, mode, space == Space::World));
}

// ---- Looks and numbers

Tween Fade(ITinted& target, float alpha, float seconds)
{
    // The owner is the target itself, and that is what Tweens::Kill must be given to find this
    // tween.
    return Change<float>(
        target, [&target] { return target.Alpha(); }, [&target](float alpha) { target.SetAlpha(alpha); }, alpha,
        seconds);
}

Tween Tint(ITinted& target, Color color, float seconds)
{
    return Change<Color>(
        target, [&target] { return target.Tint(); }, [&target](Color color) { target.SetTint(color); }, color, seconds);
}

Tween Number(const TweenOwner& owner, float from, float to, float seconds, std::function<void(float)> set)
{
    // The start is a fixed number, so a tween begun anew in a sequence counts from the same place
    // again.
    return Change<float>(owner, [from] { return from; }, std::move(set), to, seconds);
}

Tween Count(const TweenOwner& owner, long long from, long long to, float seconds, std::function<void(long long)> set)
{
    // Keeps to whole numbers throughout, by way of the Between made for them, so the function
    // isn't handed a fraction.
    return Change<long long>(owner, [from] { return from; }, std::move(set), to, seconds);
}
}
