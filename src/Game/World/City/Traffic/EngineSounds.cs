namespace Korrin.World;

/// The engine sounds of the nearest few cars: with more of them the difference cannot be heard.
public sealed class EngineSounds
{
    private const int Engines = 4;
    private const float LookInterval = 0.4f;
    private const float FadeSeconds = 0.5f;
    private const float Idle = 0.45f; // the volume of a car that stands
    private const float FastestCar = 14; // metres a second
    private static readonly Interval Distance = new(5, 55);

    private readonly (SoundSource Source, Car? Car)[] _engines = new (SoundSource, Car?)[Engines];
    private readonly SoundShelf _shelf;
    private float _nextLook;

    public EngineSounds(Transform traffic, SoundShelf shelf)
    {
        _shelf = shelf;
        for (var i = 0; i < Engines; i++)
            _engines[i].Source = new SceneObject("Engine", traffic).Add(
                new SoundSource
                {
                    Group = "Places",
                    Loops = true,
                    Depth = 1,
                    Distance = Distance,
                    Spread = 20,
                    Volume = 0,
                }
            );
    }

    public void Update(List<Vehicle> near, Vector3 ears, float delta)
    {
        if ((_nextLook -= delta) <= 0)
        {
            _nextLook = LookInterval;
            Choose(near, ears);
        }
        foreach (var (source, car) in _engines)
        {
            var drive = car is null ? 0 : float.Share(0, FastestCar, car.Speed);
            source.Volume = float.MoveTowards(source.Volume, car is null ? 0 : float.Lerp(Idle, 1, drive), delta / FadeSeconds);
            if (car is null)
                continue;
            source.Transform.Position = car.Picture.Position;
            source.Pitch = float.Lerp(0.75f, 1.2f, drive) / car.Size;
        }
    }

    /// A car that already has an engine sound keeps it while it is near.
    private void Choose(List<Vehicle> near, Vector3 ears)
    {
        for (var i = 0; i < Engines; i++)
        {
            ref var engine = ref _engines[i];
            if (engine.Car is { } car && Vector3.DistanceSquared(car.Picture.Position, ears) > Distance.Max * Distance.Max)
                engine.Car = null;
            if (engine.Car is not null || engine.Source.Volume > 0)
                continue;
            engine.Source.Stop();
            if (Nearest(near, ears) is not { } next || _shelf.Effect("CarEngine", Clock.RealNow) is not { } sound)
                continue;
            engine.Car = next;
            engine.Source.Sound = sound;
            engine.Source.Transform.Position = next.Picture.Position;
            engine.Source.Play();
            engine.Source.Time = Random.Shared.NextSingle() * sound.Length;
        }
    }

    private Car? Nearest(List<Vehicle> near, Vector3 ears)
    {
        Car? found = null;
        var best = Distance.Max * Distance.Max;
        foreach (var vehicle in near)
        {
            if (vehicle is not Car car)
                continue;
            var distance = Vector3.DistanceSquared(car.Picture.Position, ears);
            if (distance >= best || IsHeard(car))
                continue;
            found = car;
            best = distance;
        }
        return found;
    }

    private bool IsHeard(Car car)
    {
        foreach (var engine in _engines)
            if (engine.Car == car)
                return true;
        return false;
    }
}
