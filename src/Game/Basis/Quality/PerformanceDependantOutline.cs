/*
 * Switches a highlight by its distance to the main camera. SettingsUpdated stores the switch and
 * the distance, and a routine started in OnEnabled compares them with the camera twice a second.
 */
namespace Korrin.Infrastructure;

/// Outlines units that are near enough to the camera.
public sealed class PerformanceDependantOutline : AbstractPerformanceDependantComponent
{
    private static readonly Wait CheckInterval = Wait.Seconds(0.5f);

    private bool _isOutlineEnabledInSettings;
    private float _outlineEnableDistance;

    /// The highlight on the component's own object when none is named.
    public Highlight? Outline { get; set; }

    public override void SettingsUpdated(PerformanceSettingsData settings)
    {
        _isOutlineEnabledInSettings = settings.UnitsOutline;
        _outlineEnableDistance = settings.UnitsOutlineDistance;
        // Off until the routine's next check finds the unit near enough.
        Outline?.HasOutline = false;
    }

    protected override void OnConstructed()
    {
        // Comes before the base call, which may apply settings and must find the highlight to
        // switch it off.
        Outline ??= Find<Highlight>();
        base.OnConstructed();
    }

    protected override void OnEnabled() => StartRoutine(Watch());

    private Routine Watch()
    {
        while (true)
        {
            // Distances are compared squared, which saves a root: a limit of 10 is tested as 100.
            if (Outline is not null && _isOutlineEnabledInSettings && Graphics.MainCamera is { } camera)
                Outline.HasOutline =
                    Vector3.DistanceSquared(camera.Transform.Position, Transform.Position)
                    <= _outlineEnableDistance * _outlineEnableDistance;
            yield return CheckInterval;
        }
    }
}
