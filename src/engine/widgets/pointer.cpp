/*
 * Turns presses, moves, releases and wheel steps at a point of the screen into events for objects
 * in the scenes. HitFinder gathers what covers the point for each camera, the foremost first, and
 * the handler is looked for from there up through the parents. Press notes in Now who gets the
 * lift and the click; Move may make a drag of it, and Release or Cancel ends it. Last outlives the
 * press, so that the next one can be compared with it.
 */
#include "engine/widgets/pointer.h"

#include "engine/drawing/screen.h"
#include "engine/events/tell.h"
#include "engine/scene/scene.h"
#include "engine/tasks/time.h"
#include "engine/visuals/camera.h"
#include "engine/widgets/canvas.h"
#include "engine/widgets/pointer_target.h"

#include <ranges>

namespace engine
{
namespace
{
constexpr float DragDistance = 0.2f; // a finger never holds quite still: less, in the world, is no drag yet
constexpr double SecondsToSee = 0.4; // something new, and to mean it
constexpr float SamePlace = 0.03f;   // so near, in heights of the screen, are the two clicks of a double click

// Finds what one camera shows at a point. What lies in front is found as drawing does it: by sorting layer and order
// of the canvases, then by the order of the hierarchy.
class HitFinder
{
public:
    HitFinder(Camera& camera, Vec2 world)
        : _camera(camera)
        , _world(world)
    {
    }

    // An object is numbered before its children, so a later one in the hierarchy gets the greater
    // place. isOurs says that a canvas around belongs to this camera alone, which spares asking
    // whether the camera shows the object; isWidget says that there is a canvas around at all.
    void Search(SceneObject& object, bool isOurs = false, bool isWidget = false)
    {
        if (!object.IsActive())
            return;
        std::size_t depth = _place.size();
        bool isCovered = false;
        for (auto& component : object.Components())
        {
            if (!component->IsWorking())
                continue;
            if (auto* canvas = component->As<Canvas>())
            {
                if (const Camera* camera = canvas->OnlyCamera())
                {
                    if (camera != &_camera)
                        return;
                    isOurs = true;
                }
                isWidget = true;
                // Places are compared number by number, so an outer canvas decides before the ones
                // within it.
                _place.insert(_place.end(), {canvas->Layer().Index(), canvas->Order(), _count++});
            }
            // A closed gate shuts out its object and all below it. The place is cut back, or the
            // siblings would inherit this object's canvases.
            if (auto* gate = component->As<IPointerGate>(); gate && !gate->LetsTouch(_world))
                return _place.resize(depth);
            if (auto* target = component->As<IPointerTarget>())
                isCovered = isCovered || target->Covers(_world);
        }
        if (isCovered && (isOurs || _camera.Shows(object)))
        {
            auto place = _place;
            // An object counts like a canvas of layer 0 and order 0. In the same surroundings, a
            // canvas of layer 0 thus lies in front of it with order 1 and behind it with order -1.
            place.insert(place.end(), {0, 0, _count++});
            _found.push_back({std::move(place), {&object, isWidget, &_camera}});
        }
        for (int i = 0, end = object.ChildCount(); i < end; i++)
            Search(object.Child(i), isOurs, isWidget);
        _place.resize(depth);
    }

    bool HasFound() const { return !_found.empty(); }
    void AddTo(std::vector<PointerHit>& hits)
    {
        // The greatest place lies in front and comes first, which is why callers take
        // hits.front().
        std::ranges::sort(_found, std::greater(), &Found::place);
        for (auto& found : _found)
            hits.push_back(found.hit);
    }

private:
    struct Found
    {
        std::vector<int> place;
        PointerHit hit;
    };
    Camera& _camera;
    Vec2 _world;
    std::vector<int> _place; // sorting layer, order and number of each canvas around
    int _count = 0;
    std::vector<Found> _found;
};

// The nearest object that takes part, from the touched one upwards.
template <class Handler>
SceneObject* FindHandler(SceneObject* object)
{
    for (; object; object = object->Parent())
        for (auto& component : object->Components())
            if (component->IsWorking() && component->As<Handler>())
                return object;
    return nullptr;
}

// Like FindHandler, but a handler may refuse the direction, and then one further up gets its
// chance.
SceneObject* FindDragHandler(SceneObject* object, Vec2 way)
{
    for (; object; object = object->Parent())
        for (auto& component : object->Components())
            if (auto* handler = component->IsWorking() ? component->As<IDragHandler>() : nullptr;
                handler && handler->TakesDrag(way))
                return object;
    return nullptr;
}

template <class Handler, class... Args>
void Pass(const Ref<SceneObject>& target, void (Handler::*method)(const PointerEvent&, Args...),
          const PointerEvent& event, Args... args)
{
    if (!target)
        return;
    // Walks a list of its own, since a handler may change the object's components while it is
    // told.
    for (auto components = target->Components(); auto& component : components)
        if (auto* handler = component->IsWorking() ? component->As<Handler>() : nullptr)
            Tell(component->Object().Path(), method, handler, event, args...);
}
}

bool IsInRect(const SceneObject& object, Vec2 world)
{
    // What is squeezed to nothing can't be touched.
    return object.HasRect() && object.World().Determinant() != 0 && object.LocalRect().Contains(object.ToLocal(world));
}

Pointer::State Pointer::Now;
Pointer::Sight Pointer::Last;

std::vector<PointerHit> Pointer::Hits(Vec2 screen)
{
    std::vector<PointerHit> hits;
    auto cameras = Camera::Touched();
    // Each camera's hits are added as a block, from the last camera to the first, so those of a
    // later camera come before those of an earlier one, whatever their layers.
    for (Camera* camera : std::views::reverse(cameras))
    {
        HitFinder finder(*camera, camera->ScreenToWorld(screen));
        for (Scene* scene : Scene::All())
            for (SceneObject* root : scene->Roots())
                finder.Search(*root);
        finder.AddTo(hits);
    }
    return hits;
}

bool Pointer::IsOverWidget(Vec2 screen)
{
    auto cameras = Camera::Touched();
    for (Camera* camera : std::views::reverse(cameras))
    {
        HitFinder finder(*camera, camera->ScreenToWorld(screen));
        // Only canvases are searched, so a touchable object outside of them doesn't count.
        for (Canvas* canvas : Canvas::All())
            if (Canvas::Of(canvas->Object()) == canvas)
                finder.Search(canvas->Object());
        if (finder.HasFound())
            return true;
    }
    return false;
}

PointerEvent Pointer::MakeEvent(Vec2 screen)
{
    PointerEvent event{.screen = screen, .button = Now.button};
    if (Now.camera)
    {
        event.world = Now.camera->ScreenToWorld(screen);
        // Both points go through the camera as it stands now, so its own motion isn't taken for
        // the finger's. Now.last is then moved on, so each call uses up the way since the one
        // before.
        event.moved = event.world - Now.camera->ScreenToWorld(Now.last);
    }
    Now.last = screen;
    return event;
}

void Pointer::Look(Vec2 screen, SceneObject* target)
{
    double now = Time::RealNow;
    // What was pressed during a long frame comes after it.
    bool isHasty = now < Last.pressedAt + SecondsToSee + Time::RealDelta;
    bool isAgain = isHasty && Distance(screen, Last.place) < SamePlace * Screen::Size.y;
    // The flag tells a target that is gone by now from a press that met none, where both
    // references would be null.
    bool isSame = Last.isWidget == !!target && Last.target.Get() == target;
    // Something new under a hasty finger counts only after 0.4 seconds. If A is pressed at 10.0
    // and B lies there at 10.2, B is seen from 10.6: the presses at 10.2 and 10.5 don't count, one
    // at 10.7 does.
    double seenFrom = !isAgain ? now : isSame ? Last.seenFrom : now + SecondsToSee;
    Last = {screen, !!target, target, now, seenFrom, isHasty ? Last.rowBeganAt : Time::Now};
}

bool Pointer::IsMeant()
{
    return Time::RealNow >= Last.seenFrom;
}

void Pointer::Press(Vec2 screen, PointerButton button)
{
    // While one press lasts, another is ignored.
    if (Now.isDown)
        return;
    Now = {.isDown = true, .button = button, .start = screen, .last = screen};
    auto hits = Hits(screen);
    SceneObject* touched = hits.empty() ? nullptr : hits.front().object;
    Ref<SceneObject> down = FindHandler<IPointerDownHandler>(touched);
    // Comes before the return below, so that a press that meets nothing is remembered too, and
    // before IsMeant, which reads what is noted here.
    Look(screen, down.Get());
    if (!touched)
        return;
    Now.camera = hits.front().camera;
    // Set even if the press turns out not to be meant: it can still become a drag, though it has
    // no one to lift from or click.
    Now.touched = touched;
    auto event = MakeEvent(screen);
    for (auto* at = touched; at; at = at->Parent())
        Pass(Ref<SceneObject>(at), &IDragHandler::OnTouched, event);
    // Who pulls a list again and again has another of its buttons under the finger each time, and means the list.
    if (!IsMeant())
        return;
    Now.up = FindHandler<IPointerUpHandler>(touched);
    Now.click = FindHandler<IPointerClickHandler>(touched);
    Pass(down, &IPointerDownHandler::OnPointerDown, event);
}

void Pointer::Move(Vec2 screen)
{
    // Without a camera the press met nothing, and there is nothing to drag.
    if (!Now.isDown || screen == Now.last || !Now.camera)
        return;
    if (!Now.isDragging)
    {
        Vec2 start = Now.camera->ScreenToWorld(Now.start);
        float way = Distance(start, Now.camera->ScreenToWorld(screen));
        if (way < DragDistance)
            return;
        auto* taker = FindDragHandler(Now.touched.Get(), Now.camera->ScreenToWorld(screen) - start);
        // If no one takes this direction, a way of zero is offered instead. If that fails too, the
        // press goes on as it is and the next move asks again.
        Now.drag = taker ? taker : FindDragHandler(Now.touched.Get(), {});
        if (!Now.drag)
            return;
        Now.isDragging = true;
        // It starts where the finger had come far enough, so that nothing jumps.
        auto event = MakeEvent(Lerp(Now.start, screen, DragDistance / way));
        // Who pulls a list doesn't mean the button in it.
        if (!(Now.click == Now.drag))
        {
            // An object that takes both the click and the drag doesn't come here: it keeps its
            // click and is lifted at the release.
            Now.click = nullptr;
            LiftFrom(event);
        }
        Pass(Now.drag, &IDragHandler::OnDragStarted, event);
    }
    // The rest of the way follows at once: after a jump of 0.5 the drag starts at 0.2, and this
    // moves it by the other 0.3.
    Pass(Now.drag, &IDragHandler::OnDragged, MakeEvent(screen));
}

void Pointer::Release(Vec2 screen)
{
    if (!Now.isDown)
        return;
    // The last stretch counts as well, and may still make a drag of the press and take its click
    // away.
    Move(screen);
    auto event = MakeEvent(screen);
    auto clicked = std::exchange(Now.click, nullptr);
    LiftFrom(event);
    EndDrag(event);
    Now.isDown = false;
    if (!clicked)
        return;
    // Looked up anew, as the finger may have slid off or the handlers above may have changed the
    // scene. The click counts only if the foremost object still leads to the same handler.
    auto hits = Hits(screen);
    if (!hits.empty() && clicked == FindHandler<IPointerClickHandler>(hits.front().object))
        Pass(clicked, &IPointerClickHandler::OnPointerClick, event);
}

void Pointer::Cancel()
{
    if (!Now.isDown)
        return;
    // Lift and drag end at the last known point, so that no handler is left waiting for them, but
    // no click is told.
    auto event = MakeEvent(Now.last);
    LiftFrom(event);
    EndDrag(event);
    Now = {};
}

void Pointer::LiftFrom(const PointerEvent& event)
{
    // Emptied before it is told, so that the release after a drag doesn't lift a second time; Pass
    // ignores an empty target.
    Pass(std::exchange(Now.up, nullptr), &IPointerUpHandler::OnPointerUp, event);
}

void Pointer::EndDrag(const PointerEvent& event)
{
    auto drag = std::exchange(Now.drag, nullptr);
    if (std::exchange(Now.isDragging, false))
        Pass(drag, &IDragHandler::OnDragEnded, event);
}

void Pointer::TurnWheel(Vec2 screen, Vec2 steps)
{
    // Goes by what lies under the pointer now and leaves Now alone, so it doesn't disturb a press
    // that is going on.
    auto hits = Hits(screen);
    if (hits.empty())
        return;
    PointerEvent event{.screen = screen, .world = hits.front().camera->ScreenToWorld(screen)};
    Pass(Ref<SceneObject>(FindHandler<IWheelHandler>(hits.front().object)), &IWheelHandler::OnWheelTurned, event,
         steps);
}
}
