namespace Korrin.Units.CoreUnit.Skills;

/// Switches parts of the swing on and off, for tuning.
public sealed class SwingDebugSettings
{
    public bool DrawPathTrail { get; set; }

    /// Seconds.
    public float PathTrailDuration { get; set; } = 5;
    public bool ApplyFloorForce { get; set; } = true;
    public bool ApplyBuildingForce { get; set; } = true;
    public bool ApplyTensionForce { get; set; } = true;
    public bool UpdateRopeLength { get; set; } = true;
}
