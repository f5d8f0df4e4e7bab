namespace Korrin.World;

/// The sound of the wind. It gets louder with the hero's speed, and is quieter on the ground.
public sealed class WindSounds(IPlayerProvider playerProvider, SoundShelf shelf) : ITick
{
    private const float Smoothness = 0.35f;
    private const float GroundShare = 0.35f;

    /// For each sound the speeds in metres a second: where it starts, is at full volume, starts to fade and has faded out.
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
        // Such a distance means that the hero was moved to another place and did not fly there.
        return way > 120 ? 0 : way * (player.State.IsOnGround ? GroundShare : 1);
    }
}
