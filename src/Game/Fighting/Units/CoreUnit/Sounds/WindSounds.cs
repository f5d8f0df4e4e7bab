namespace Korrin.World;

/// The wind in the hero's ears: the faster, the wilder. On the ground there is less of it.
public sealed class WindSounds(IPlayerProvider playerProvider, SoundShelf shelf) : ITick
{
    private const float Smoothness = 0.35f;
    private const float GroundShare = 0.35f;

    /// Metres a second at which each comes in, is all there, begins to go and is gone.
    private static readonly (string Name, float In, float Full, float Fade, float Gone)[] Winds =
    [
        ("WindSlow", 4, 11, 14, 24),
        ("WindFast", 12, 24, 30, 40),
        ("WindRush", 26, 40, 1000, 1001),
    ];

    private readonly LastingEffect[] _sounds = [.. Winds.Select(wind => new LastingEffect(wind.Name, shelf))];
    private Vector3 _lastPosition;
    private float _speed;
    private float _change;

    public void Tick()
    {
        if (Clock.Delta <= 0)
            return;
        _speed = float.Smooth(_speed, SpeedOfHero(), ref _change, Smoothness, Clock.Delta);
        for (var i = 0; i < Winds.Length; i++)
        {
            var wind = Winds[i];
            _sounds[i].SetVolume(float.Share(wind.In, wind.Full, _speed) * (1 - float.Share(wind.Fade, wind.Gone, _speed)));
        }
    }

    private float SpeedOfHero()
    {
        if (playerProvider is not { IsUnitExist: true, Unit: { IsActive: true } player })
            return 0;
        var way = Vector3.Distance(player.Body.Position, _lastPosition) / Clock.Delta;
        _lastPosition = player.Body.Position;
        // A way this long is none: whoever was put somewhere else has not flown there.
        return way > 120 ? 0 : way * (player.State.IsOnGround ? GroundShare : 1);
    }
}
