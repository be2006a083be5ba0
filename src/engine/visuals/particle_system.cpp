/*
 * Moves, draws and replaces short-lived particles, which are kept in the order of their birth.
 * Each Update moves the living, takes out the dead and announces them, and then, while the system
 * plays, turns the time that has passed into new particles through EmitBetween and Emit. Births
 * and deaths can set off the bursts of other systems through BurstAt, which needs no playing
 * system. Positions and velocities are kept in the space that SpaceToWorld describes; drawing and
 * the emitters turn them into the world's.
 */
#include "engine/visuals/particle_system.h"

#include "engine/tasks/time.h"
#include "engine/visuals/graphics_quality.h"

namespace engine
{
namespace
{
const RegisterComponent<ParticleSystem> ParticleSystemRegistered;

template <class T>
void ReadPoints(const Json& json, OverLife<T>& value)
{
    for (const Json& point : json.Items())
        value.points.push_back({point[std::size_t{0}].As<float>(), point[std::size_t{1}].As<T>()});
}
}

void FromJson(const Json& json, Between& value)
{
    // A single number becomes both ends of the range.
    Vec2 range = json.IsArray() ? json.As<Vec2>() : Vec2{1, 1} * json.As<float>();
    value = {range.x, range.y};
}

void FromJson(const Json& json, OverLife<float>& value)
{
    ReadPoints(json, value);
}

void FromJson(const Json& json, OverLife<Color>& value)
{
    ReadPoints(json, value);
}

void FromJson(const Json& json, Burst& value)
{
    value = {json.Get("time", 0.0f), json.Get<Between>("count")};
}

template <class T>
T OverLife<T>::At(float life) const
{
    // Points must be in ascending order. For [[0, 0], [0.2, 1], [1, 0]] and a life of 0.6 the
    // neighbours are 0.2 and 1, so the value is halfway, 0.5. The last point is never beyond the
    // life and the next always is, so two points at the same place make a jump, not a division by
    // zero.
    auto next = std::ranges::find_if(points, [&](const Point& point) { return point.at > life; });
    if (next == points.end())
        return points.empty() ? T{1} : points.back().value;
    if (next == points.begin())
        return next->value;
    auto last = std::prev(next);
    return Lerp(last->value, next->value, (life - last->at) / (next->at - last->at));
}

void ParticleSystem::Describe(Fields<ParticleSystem>& fields)
{
    using P = ParticleSystem;
    fields("duration", &P::_duration)("delay", &P::_delay)("loop", &P::_loop)("playOnAwake", &P::_playOnAwake);
    fields("maxParticles", &P::_maxParticles)("rate", &P::_rate)("bursts", &P::_bursts);
    fields("lifetime", &P::_lifetime)("speed", &P::_speed)("size", &P::_size)("angle", &P::_angle)("spin", &P::_spin);
    fields("colors", &P::_colors)("sprites", &P::_sprites);
    fields("radius", &P::_radius)("area", &P::_area)("direction", &P::_direction)("spread", &P::_spread);
    fields("gravity", &P::_gravity)("drag", &P::_drag)("facesItsWay", &P::_facesItsWay);
    fields("sizeOverLife", &P::_sizeOverLife)("colorOverLife", &P::_colorOverLife);
    fields("space", &P::_space)("customSpace", &P::_customSpace);
    fields("birthEmitters", &P::_birthEmitters)("deathEmitters", &P::_deathEmitters);
    fields.Of<Renderer>();
}

template <class Action>
void ParticleSystem::ForAll(bool withChildren, Action action)
{
    if (!withChildren)
        return action(*this);
    for (auto* system : Object().GetAllInChildren<ParticleSystem>())
        action(*system);
}

void ParticleSystem::Play(bool withChildren)
{
    ForAll(withChildren,
           [](ParticleSystem& system)
           {
               system._playing = true;
               // A negative time is the delay still to wait. Particles that already fly stay, and
               // their numbering goes on.
               system._time = -system._delay;
               system._owed = 0;
           });
}

void ParticleSystem::Stop(bool withChildren)
{
    ForAll(withChildren, [](ParticleSystem& system) { system._playing = false; });
}

void ParticleSystem::Clear(bool withChildren)
{
    ForAll(withChildren, [](ParticleSystem& system) { system._particles.clear(); });
}

void ParticleSystem::OnEnable()
{
    if (_playOnAwake)
        Play(false);
}

void ParticleSystem::OnDisable()
{
    Stop(false);
    Clear(false);
}

void ParticleSystem::SetSprite(std::size_t index, Sprite sprite)
{
    if (index >= _sprites.size())
        _sprites.resize(index + 1);
    _sprites[index] = std::move(sprite);
}

void ParticleSystem::SetSpace(ParticleSpace space, SceneObject* custom)
{
    _space = space;
    _customSpace = custom;
}

Matrix ParticleSystem::SpaceToWorld() const
{
    if (_space == ParticleSpace::World)
        return {};
    // Without another object, Custom behaves like Local.
    return _space == ParticleSpace::Custom && _customSpace ? _customSpace->World() : Object().World();
}

void ParticleSystem::Update()
{
    float seconds = Time::Delta;
    for (Particle& particle : _particles)
        Move(particle, seconds);
    // The dead are copied out first, because emitters and listeners may add particles to this very
    // list while they are told.
    std::vector<Particle> dead;
    std::erase_if(_particles, [&](const Particle& particle)
                  { return particle.remaining <= 0 && (dead.push_back(particle), true); });
    for (const Particle& particle : dead)
    {
        Vec2 place = ToWorld(particle);
        for (auto& emitter : _deathEmitters)
            if (emitter)
                emitter->BurstAt(place);
        Tell("A particle vanishes", ParticleDied, particle);
    }

    // Only now, so that a stopped system still moves and buries what flies.
    if (!_playing)
        return;
    float from = _time;
    _time += seconds;
    // A frame may pass the end of one or more rounds. With a duration of 1, a time of 0.9 and a
    // frame of 0.3 it emits from 0.9 to 1 here, then from 0 to 0.2 below.
    for (; _loop && _duration > 0 && _time >= _duration; _time -= _duration, from = 0)
        EmitBetween(from, _duration);
    EmitBetween(from, std::min(_time, _duration));
    _playing = _loop || _time < _duration;
}

void ParticleSystem::EmitBetween(float from, float to)
{
    if (to <= 0)
        return;
    from = std::max(from, 0.0f);
    // What is less than a whole particle waits for the next frame: a rate of 30 over 0.05 seconds
    // owes 1.5, so one comes now and 0.5 stays. Only the rate of looping systems is thinned out by
    // the graphics quality, bursts are not.
    _owed += _rate * (to - from) * (_loop ? GraphicsQuality::ParticleDensity() : 1);
    int count = static_cast<int>(_owed);
    _owed -= static_cast<float>(count);
    for (const Burst& burst : _bursts)
        if (burst.time >= from && burst.time < to)
            count += static_cast<int>(std::lround(Pick(burst.count)));
    // They came into being some time during the frame.
    Emit(Object().World(), count, Time::Delta / 2);
}

void ParticleSystem::BurstAt(Vec2 world)
{
    Matrix emitter = Object().World();
    // Only the place is replaced; the turn and scale of this system's object still shape the
    // burst. All bursts go at once, whatever their time.
    emitter.x = world.x, emitter.y = world.y;
    for (const Burst& burst : _bursts)
        Emit(emitter, static_cast<int>(std::lround(Pick(burst.count))));
}

void ParticleSystem::Emit(const Matrix& emitter, int count, float age)
{
    // From the emitter's space to the one where particles live. If both are the object's own, the
    // two cancel out and the scale is 1; in world space the object's scale goes into the size
    // here.
    Matrix toSpace = SpaceToWorld().Inverse() * emitter;
    float scale = toSpace.Direction({0, 1}).Length();
    for (int i = 0; i < count && static_cast<int>(_particles.size()) < _maxParticles; i++)
    {
        // The root spreads them evenly over the disc.
        Vec2 away = Rotated({1, 0}, Random() * 360);
        Vec2 start = away * (_radius * std::sqrt(Random())) + Scaled({Random() - 0.5f, Random() - 0.5f}, _area);
        // With a direction of 90 and a spread of 60 they fly between 60 and 120 degrees.
        Vec2 way = _spread >= 360 ? away : Rotated({1, 0}, _direction + (Random() - 0.5f) * _spread);

        // The values are drawn in the order written. Another draw in between would change what a
        // given seed yields. The least lifetime keeps Life from dividing by zero.
        Particle particle{.position = toSpace.Point(start),
                          .velocity = toSpace.Direction(way * Pick(_speed)),
                          .lifetime = std::max(Pick(_lifetime), 0.001f),
                          .size = Pick(_size) * scale,
                          .angle = Pick(_angle),
                          .spin = Pick(_spin),
                          .number = _count++};
        if (!_colors.empty())
            particle.color = _colors[_random() % _colors.size()];
        if (!_sprites.empty())
            particle.sprite = static_cast<int>(_random() % _sprites.size());
        particle.remaining = particle.lifetime;
        // At most half its life, so that a long frame doesn't bring forth particles that are
        // already dead.
        Move(particle, std::min(age, particle.lifetime / 2));
        // Added before anyone is told, so that bursts set off by this birth count it towards the
        // limit. The emitters and listeners get the local copy, which stays valid if the list
        // grows.
        _particles.push_back(particle);

        Vec2 place = ToWorld(particle);
        for (auto& system : _birthEmitters)
            if (system)
                system->BurstAt(place);
        Tell("A particle appears", ParticleBorn, particle);
    }
}

void ParticleSystem::Move(Particle& particle, float seconds) const
{
    if (_gravity != 0)
    {
        Matrix space = SpaceToWorld();
        // Gravity pulls down in the world, so the turn of the space is taken back. Its scale is
        // not.
        particle.velocity += Rotated({0, -_gravity * seconds}, -std::atan2(space.b, space.a) / DegreesToRadians);
    }
    // The exponent makes the loss independent of the frame rate: a drag of 1 leaves about 37% of
    // the speed after a second, in however many steps.
    particle.velocity *= std::exp(-_drag * seconds);
    particle.position += particle.velocity * seconds;
    particle.angle += particle.spin * seconds;
    particle.remaining -= seconds;
}

void ParticleSystem::Draw(Painter& painter)
{
    Matrix space = SpaceToWorld();
    Paint paint = GetPaint();
    for (const Particle& particle : _particles)
    {
        float life = particle.Life(), angle = particle.angle;
        if (_facesItsWay)
            angle += std::atan2(particle.velocity.y, particle.velocity.x) / DegreesToRadians;
        float size = particle.size * _sizeOverLife.At(life);
        paint.color = Tint() * particle.color * _colorOverLife.At(life);
        Matrix place = space * Matrix::Place(particle.position, angle, {size, size});
        if (_sprites.empty())
        {
            painter.DrawRectangle(place, Rect::Around({}, {1, 1}), paint);
            continue;
        }
        const Sprite& sprite = _sprites[static_cast<std::size_t>(particle.sprite)];
        Vec2 box = sprite.Size();
        // The longer side becomes 1, so a picture of 200 by 100 is drawn as 1 by 0.5, times the
        // particle's size.
        painter.DrawSprite(sprite, place, Rect::Around({}, box / std::max({box.x, box.y, 0.001f})), paint);
    }
}
}
