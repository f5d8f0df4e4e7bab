namespace Korrin.World;

/// A tight rope from its object to whatever hangs on it.
public sealed class HoistRope : SceneComponent
{
    public required Transform Load { get; init; }
    public required Ribbon Rope { get; init; }

    protected override void OnLateFrame() => Rope.SetPoints([Transform.Position, Load.Position]);
}
