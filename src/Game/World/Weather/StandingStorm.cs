using Art.City;

namespace Korrin.World;

/// The storm around Sand Island, until something ends it. Inside it or any other storm there is flying sand and the sound of wind.
public sealed class StandingStorm : SceneComponent
{
    /// Where grains of sand appear: in metres against the wind from what the camera looks at, and in front of the camera.
    private const float Upwind = 22;
    private const float Ahead = 20;

    /// Metres around the camera without sand. A single grain would look like a bar across the screen.
    private const float Clear = 5;

    /// Metres outside the wall at which the storm can be heard, and its volume there.
    private const float Hearing = 260;
    private const float Murmur = 0.45f;
    private const int CheckEvery = 30; // updates between two checks of the condition that ends the storm, which takes long

    private ParticleEffect? _sand;
    private SoundSource? _wind;
    private SoundShelf _shelf = null!;
    private ICondition? _end;
    private float _strength = 1;
    private bool _isEnding;

    /// The condition that ends the storm; null for never.
    public IConditionConfig? Ends { get; init; }

    /// Seconds in which the storm fades.
    public float EndSeconds { get; init; } = 40;
    public SoundKey? Sound { get; init; }

    public void Construct(SoundShelf shelf, IConditionFactory conditions)
    {
        _shelf = shelf;
        _end = Ends is { } end ? conditions.Create(end) : null;
    }

    protected override void OnStarted()
    {
        if (_end is { IsPassed: true })
            _strength = 0;
        Graphics.Air.Storm = _strength > 0 ? new(Plan.IslandMiddle) : null;
        if (Device.HasSound && Sound is not null)
            StartRoutine(Howl(Sound));
    }

    protected override void OnGone()
    {
        Graphics.Air.Storm = null;
        _end?.Dispose();
    }

    protected override void OnFrame()
    {
        _isEnding |= Clock.Frame % CheckEvery == 0 && _end is { IsPassed: true };
        if (_strength > 0 && _isEnding)
            Fade();
        if (Graphics.MainCamera?.Transform is { } eye)
            DriveSand(eye);
    }

    /// Lets the storm fade. While a scene shows the ship below the city, it ends at once, so that nobody sees half a storm from above.
    private void Fade()
    {
        _strength = Graphics.Air.Vessel is null ? float.MoveTowards(_strength, 0, Clock.Delta / EndSeconds) : 0;
        Graphics.Air.Storm = _strength > 0 ? Graphics.Air.Storm! with { Strength = _strength } : null;
    }

    private void DriveSand(Transform eye)
    {
        var isInside = Graphics.Air.InStorm > 0.5f;
        if (isInside)
            _sand ??= Assets.Load<SceneObject>("Effects/BlownSand").Copy(Transform).Find<ParticleEffect>();
        if (_sand is null)
            return;
        _sand.SceneObject.IsActive = isInside;
        foreach (ref var grain in _sand.Particles)
            if (Vector3.DistanceSquared(grain.Position, eye.Position) < Clear * Clear)
                grain.Age = grain.Lifetime;
        var blown = Graphics.Air.Storm?.Wind ?? Storm.FromIsland;
        var wind = new Vector3(blown.X, 0, blown.Y).Normalized;
        _sand.Transform.Place = Place.Facing(eye.Position + eye.Forward * Ahead - wind * Upwind + Vector3.Up * 1.5f, wind);
    }

    /// Plays the wind: quiet from the beach, and at full volume inside the wall.
    private Routine Howl(SoundKey key)
    {
        Sound? sound;
        while ((sound = _shelf.Effect(key!, Clock.RealNow)) is null)
            yield return Wait.Seconds(1); // the sound is still being made
        _wind = SceneObject.Add(
            new SoundSource
            {
                Sound = sound,
                Group = "Ambience",
                Loops = true,
                Volume = 0,
            }
        );
        while (true)
        {
            _wind.Volume = float.MoveTowards(_wind.Volume, Loudness(), Clock.Delta / 2);
            if (_wind.Volume > 0 && !_wind.IsPlaying)
                _wind.Play();
            else if (_wind.Volume <= 0 && _wind.IsPlaying)
                _wind.Stop();
            yield return Wait.Frame;
        }
    }

    private float Loudness()
    {
        if (Graphics.Air.Room is not null || Graphics.MainCamera?.Transform.Position is not { } eye)
            return 0;
        var away = Vector2.Distance(eye.FromAbove, Plan.IslandMiddle) - (Graphics.Air.Storm?.Radius ?? 0);
        return Math.Max(Graphics.Air.InStorm, _strength * Murmur * (1 - away / Hearing).Clamped01.Sqr());
    }
}
