#pragma once

#include "engine/events/event.h"
#include "engine/visuals/renderer.h"

#include <random>
#include <vector>

namespace engine
{
// A number that is drawn anew each time: 2, or somewhere in [1, 3].
struct Between
{
    float low = 0;
    float high = 0;
};
void FromJson(const Json& json, Between& value);

// A value that changes over a particle's life: [[0, 0], [0.2, 1], [1, 0]], each a part of the life and the value
// there. Without points it is 1, or white.
template <class T>
struct OverLife
{
    struct Point
    {
        float at = 0;
        T value{};
    };
    std::vector<Point> points;
    T At(float life) const;
};
void FromJson(const Json& json, OverLife<float>& value);
void FromJson(const Json& json, OverLife<Color>& value);

// Many particles at once.
struct Burst
{
    float time = 0;
    Between count{10, 10};
};
void FromJson(const Json& json, Burst& value);

// A live particle. Whoever steers particles writes here between two frames.
struct Particle
{
    Vec2 position; // in the system's space
    Vec2 velocity;
    float remaining = 0; // of its life, in seconds
    float lifetime = 0;
    float size = 1;
    float angle = 0;
    float spin = 0;
    Color color;
    int sprite = 0;
    unsigned number = 0; // counts up from the system's first

    float Life() const { return 1 - remaining / lifetime; } // 0 to 1
};

// Where particles live: whether they move along when their object does.
enum class ParticleSpace : std::uint8_t
{
    Local,
    World,
    Custom // they move along with another object
};

// Sparks, splashes, dust, coins: many small pictures that fly out of a place and fade. It starts when its object is
// shown, unless told otherwise.
class ParticleSystem : public Renderer
{
public:
    static void Describe(Fields<ParticleSystem>& fields);

    // Also starts, ends or clears the systems of all active children, unless told otherwise.
    void Play(bool withChildren = true);
    void Stop(bool withChildren = true); // what flies already flies on
    void Clear(bool withChildren = true);
    bool IsPlaying() const { return _playing; }
    bool IsAlive() const { return _playing || !_particles.empty(); }

    // In the order of their birth. Their number must stay what it is.
    std::vector<Particle>& Particles() { return _particles; }
    Vec2 ToWorld(const Particle& particle) const { return SpaceToWorld().Point(particle.position); }
    // To where particles count from.
    Vec2 FromWorld(Vec2 world) const { return SpaceToWorld().Inverse().Point(world); }
    Event<const Particle&> ParticleBorn;
    Event<const Particle&> ParticleDied;

    float Duration() const { return _duration; }
    void SetRate(float perSecond) { _rate = perSecond; }
    void SetSprite(std::size_t index, Sprite sprite);
    // All systems get theirs from here: asking the machine for each takes longer than making the system.
    static inline std::minstd_rand Seeds{std::random_device()()};
    // Two systems with the same seed throw their particles the same way.
    void SetSeed(unsigned seed) { _random.seed(seed); }
    void SetSpace(ParticleSpace space, SceneObject* custom = nullptr);
    // At the place of each particle of this system that dies, the other one lets its bursts go.
    void AddDeathEmitter(ParticleSystem& system) { _deathEmitters.emplace_back(system); }

    void Draw(Painter& painter) override;

protected:
    void OnEnable() override;
    void OnDisable() override;
    void Update() override;

private:
    template <class Action>
    void ForAll(bool withChildren, Action action);
    Matrix SpaceToWorld() const;
    float Random() { return static_cast<float>(_random() - _random.min()) / static_cast<float>(_random.max()); }
    float Pick(const Between& range) { return Lerp(range.low, range.high, Random()); }
    void EmitBetween(float from, float to);
    // Particles start around the emitter's origin; `age` is the part of their life that lies behind them already.
    void Emit(const Matrix& emitter, int count, float age = 0);
    void BurstAt(Vec2 world);
    void Move(Particle& particle, float seconds) const;

    // Authored
    float _duration = 1;
    float _delay = 0;
    bool _loop = false;
    bool _playOnAwake = true;
    int _maxParticles = 200;
    float _rate = 0;
    std::vector<Burst> _bursts;
    Between _lifetime{1, 1};
    Between _speed{1, 1};
    Between _size{0.3f, 0.3f};
    Between _angle;
    Between _spin;
    std::vector<Color> _colors; // each particle gets one of them
    std::vector<Sprite> _sprites;
    float _radius = 0;     // they start within this distance,
    Vec2 _area;            // or within a box of this size,
    float _direction = 90; // and fly this way,
    float _spread = 360;   // give or take half of this. All around means away from the middle.
    float _gravity = 0;
    float _drag = 0; // part of the speed lost in a second
    bool _facesItsWay = false;
    OverLife<float> _sizeOverLife;
    OverLife<Color> _colorOverLife;
    ParticleSpace _space = ParticleSpace::Local;
    Ref<SceneObject> _customSpace;
    std::vector<Ref<ParticleSystem>> _birthEmitters;
    std::vector<Ref<ParticleSystem>> _deathEmitters;

    bool _playing = false;
    float _time = 0;
    float _owed = 0; // parts of a particle that the rate has added up
    unsigned _count = 0;
    std::vector<Particle> _particles;
    std::minstd_rand _random{Seeds()};
};
}
