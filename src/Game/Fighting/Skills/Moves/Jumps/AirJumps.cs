using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units.CoreUnit.Skills;

/// Counts the remaining jumps in the air. The ground, a wall, a thread or a pillar restores all of them.
public sealed class AirJumps
{
    private static readonly UnitAttribute[] Carried = [WallHanging, WallRunning, Climbing, WebSwinging, OnPillar, Vaulting];

    private readonly IUnit _unit;
    private readonly int _most;
    private int _jumped;

    public AirJumps(IUnit unit, int most)
    {
        _unit = unit;
        _most = most;
        unit.State.Attributes.Subscribe(InAir, _ => _jumped = 0);
        foreach (var attribute in Carried)
            unit.State.Attributes.Subscribe(attribute, _ => _jumped = 0);
    }

    public bool CanJump => IsCarried || _jumped < _most;

    /// Whether another jump in the air is left. Also valid in the middle of a jump.
    public bool CanJumpOffNothing => !IsCarried && _jumped < _most;

    private bool IsCarried => _unit.State.IsOnGround || _unit.HasAnyAttribute(Carried);

    /// Counts a jump. Returns true for a jump in the air.
    public bool Jump()
    {
        if (IsCarried)
            return false;
        _jumped++;
        return true;
    }
}
