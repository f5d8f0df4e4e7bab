/*
 * Switches a sound by quality level and by the player's nearness. Colliders that enter or leave
 * the area update _isPlayerNear, which later settings updates read again.
 */
namespace Korrin.Infrastructure;

/// A sound that weak machines go without. One that comes from a place plays only while the player is near it.
public sealed class PerformanceDependantAudioSource : AbstractPerformanceDependantComponent
{
    private const float FlatBelow = 0.5f;

    private static readonly Layer Player = Layer.Named("Player");

    private bool _isPlayerNear;

    public required SoundSource AudioSource { get; init; }
    public QualityLevel MinimalQualityLevel { get; init; }

    /// <summary>
    /// The service is null until Construct has run, and the collider may report before that.
    /// </summary>
    private bool IsAllowed => PerformanceService is not null && PerformanceService.CurrentQualityLevel >= MinimalQualityLevel;

    /// <summary>
    /// A Depth below 0.5 counts as coming from no place and needs no player near.
    /// </summary>
    public override void SettingsUpdated(PerformanceSettingsData settings) =>
        AudioSource.IsOn = IsAllowed && (_isPlayerNear || AudioSource.Depth < FlatBelow);

    protected override void OnCreated()
    {
        // Without a collider _isPlayerNear stays false.
        if (Find<Collider>() is not { } area)
            return;
        area.Entered += other => Notice(other, true);
        area.Exited += other => Notice(other, false);
    }

    private void Notice(Collider other, bool isNear)
    {
        if (other.SceneObject.Layer == Player)
            AudioSource.IsOn = (_isPlayerNear = isNear) && IsAllowed;
    }
}
