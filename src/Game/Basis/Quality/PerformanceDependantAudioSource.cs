namespace Korrin.Infrastructure;

/// A sound that weak machines go without. One that comes from a place plays only while the player is near it.
public sealed class PerformanceDependantAudioSource : AbstractPerformanceDependantComponent
{
    private const float FlatBelow = 0.5f;

    private static readonly Layer Player = Layer.Named("Player");

    public required SoundSource AudioSource { get; init; }
    public QualityLevel MinimalQualityLevel { get; init; }

    private bool IsAllowed => PerformanceService is not null && PerformanceService.CurrentQualityLevel >= MinimalQualityLevel;

    public override void SettingsUpdated(PerformanceSettingsData settings) => AudioSource.IsOn = IsAllowed && AudioSource.Depth < FlatBelow;

    protected override void OnCreated()
    {
        if (Find<Collider>() is not { } area) return;
        area.Entered += other => { if (other.SceneObject.Layer == Player) AudioSource.IsOn = IsAllowed; };
        area.Exited += other => { if (other.SceneObject.Layer == Player) AudioSource.IsOn = false; };
    }
}
