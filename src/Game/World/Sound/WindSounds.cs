namespace Korrin.World;

/// The wind in the hero's ears: the faster, the wilder. On the ground there is less of it.
public sealed class WindSounds(IPlayerProvider playerProvider, SoundShelf shelf) : ITick
{
    private const string Group = "Effects";
    private const float Smoothness = 0.35f, GroundShare = 0.35f;

    /// Metres a second at which each comes in, is all there, begins to go and is gone.
    private static readonly (string Name, float In, float Full, float Fade, float Gone)[] Winds =
        [("WindSlow", 4, 11, 14, 24), ("WindFast", 12, 24, 30, 40), ("WindRush", 26, 40, 1000, 1001)];

    private readonly SoundSource?[] _sources = new SoundSource?[Winds.Length];
    private Vector3 _lastPosition;
    private float _speed, _change;

    public void Tick()
    {
        if (!Device.HasSound || Clock.Delta <= 0) return;
        _speed = float.Smooth(_speed, SpeedOfHero(), ref _change, Smoothness, Clock.Delta);
        for (var i = 0; i < Winds.Length; i++)
        {
            var wind = Winds[i];
            Blow(i, float.Share(wind.In, wind.Full, _speed) * (1 - float.Share(wind.Fade, wind.Gone, _speed)));
        }
    }

    private float SpeedOfHero()
    {
        if (playerProvider is not { IsUnitExist: true, Unit: { IsActive: true } player }) return 0;
        var way = Vector3.Distance(player.Body.Position, _lastPosition) / Clock.Delta;
        _lastPosition = player.Body.Position;
        // Whoever was put somewhere else has not flown there.
        return way > 120 ? 0 : way * (player.State.IsOnGround ? GroundShare : 1);
    }

    private void Blow(int index, float volume)
    {
        var source = _sources[index];
        if (source is null)
        {
            if (volume <= 0 || shelf.Effect(Winds[index].Name, Clock.RealNow) is not { } sound) return;
            var air = new SceneObject(Winds[index].Name);
            air.KeepAcrossScenes();
            _sources[index] = source = air.Add(new SoundSource { Group = Group, Sound = sound, Loops = true, Depth = 0, Volume = 0 });
        }
        source.Volume = volume;
        if (volume > 0.01f && !source.IsPlaying) source.Play();
        else if (volume <= 0.01f && source.IsPlaying) source.Stop();
    }
}
