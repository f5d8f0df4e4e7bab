namespace Korrin.World;

/// Every district has its own background sound, and another one at night. So do interiors, and the ship below the city.
public sealed class DistrictAmbience(IGameAudioContext audioContext, ISnapshotDirector snapshotDirector, SoundShelf shelf)
    : IInitialize,
        IDisposable
{
    private const float FadeSeconds = 3;

    private Crossfader _bed = null!;

    public void Initialize()
    {
        _bed = new("Ambience", 1, FadeSeconds, shelf.Bed);
        audioContext.Changed += Follow;
        snapshotDirector.Changed += Follow;
    }

    public void Dispose()
    {
        audioContext.Changed -= Follow;
        snapshotDirector.Changed -= Follow;
    }

    private void Follow()
    {
        if (snapshotDirector.Current == MixerSnapshotType.Cutscene)
            return; // the sounds of the place continue, only softer
        if (snapshotDirector.Current is MixerSnapshotType.Indoor or MixerSnapshotType.IndoorDeep)
            _bed.Play($"{snapshotDirector.Current}");
        else if (audioContext.CurrentDistrictId is { } district)
            _bed.Play($"{district}{audioContext.CurrentTimeMode}");
    }
}
