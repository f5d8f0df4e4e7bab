namespace Korrin.World;

/// Every district sounds its own way, and another one at night.
public sealed class DistrictAmbience(IGameAudioContext audioContext, SoundShelf shelf) : IInitialize, IDisposable
{
    private const float FadeSeconds = 3;

    private Crossfader _bed = null!;

    public void Initialize()
    {
        _bed = new("Ambience", 1, FadeSeconds, shelf.Bed);
        audioContext.Changed += Follow;
    }

    public void Dispose() => audioContext.Changed -= Follow;

    private void Follow()
    {
        if (audioContext.CurrentDistrictId is { } district) _bed.Play($"{district}{audioContext.CurrentTimeMode}");
    }
}
