using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units.CoreUnit.Skills;

/// How often somebody may still jump off nothing. Whatever carries them in between gives all of it back.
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

    /// Whether another jump off nothing is left; in the middle of a jump too.
    public bool CanJumpOffNothing => !IsCarried && _jumped < _most;

    private bool IsCarried => _unit.State.IsOnGround || _unit.HasAnyAttribute(Carried);

    /// Counts a jump, and answers whether it is one off nothing.
    public bool Jump()
    {
        if (IsCarried)
            return false;
        _jumped++;
        return true;
    }
}
