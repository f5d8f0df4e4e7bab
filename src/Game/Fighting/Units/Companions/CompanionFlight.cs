namespace Korrin.Units;

/// Lets a companion fly after a player on a broom, on a broom of its own.
public sealed class CompanionFlight(IUnit unit)
{
    /// Metres a second, and a second squared.
    private const float FastestFlight = 34;
    private const float Acceleration = 26;

    /// Shares of what is missing, each second.
    private const float TurnSpeed = 6;
    private const float Approach = 1.6f;
    private const string FlyTrigger = "Fly";
    private const string AheadParameter = "FlyZ";
    private const string SeatParameter = "IsOnBroom";
    private static readonly UnitAttribute[] Marks = [UnitAttributesUtility.InAir, UnitAttributesUtility.FloatInAir];

    private Vector3 _velocity;

    public bool IsFlying { get; private set; }

    /// One step on the way there; it slows down as it comes near. Without a broom of its own it rides one like the leader's.
    public void Follow(Vector3 place, IUnit leader)
    {
        if (!unit.CanMove || unit.CombatManager.ReactionManager is { HasActive: true })
        {
            _velocity = Vector3.Zero;
            return;
        }
        TakeOff(leader.Equipment?.BroomSlot.CurrentEquipmentId);
        var body = unit.Body;
        _velocity = Vector3.MoveTowards(_velocity, ((place - body.Position) * Approach).AtMost(FastestFlight), Acceleration * Clock.Delta);
        body.Move(_velocity * Clock.Delta);
        var ahead = _velocity.Flat.Length() > 1 ? _velocity.Flat : (leader.Body.Position - body.Position).Flat;
        if (ahead.HasLength)
            body.Transform.Rotation = Quaternion.Slerp(
                body.Transform.Rotation,
                Quaternion.Look(ahead),
                (TurnSpeed * Clock.Delta).Clamped01
            );
        unit.Animator.Driver.SetFloat(AheadParameter, (_velocity.Flat.Length() / FastestFlight).Clamped01);
    }

    /// Ends the flight; from there it falls the rest.
    public void Land()
    {
        if (!IsFlying)
            return;
        IsFlying = false;
        if (!unit.IsExist)
            return;
        unit.State.Attributes.TryRemove(Marks);
        unit.Equipment?.BroomSlot.Unequip();
        unit.Animator.Driver.SetBool(SeatParameter, false);
        unit.Body.Velocity = Vector3.Zero;
        unit.Body.Gravity = true;
    }

    private void TakeOff(EquipmentId? spare)
    {
        if (IsFlying)
            return;
        IsFlying = true;
        _velocity = Vector3.Zero;
        unit.Movement.StopMove();
        unit.Body.Gravity = false;
        unit.State.Attributes.TryApply(Marks);
        unit.TakeBroom(spare);
        unit.Animator.SetIsGrounded(false);
        unit.Animator.Driver.SetBool(SeatParameter, !string.IsNullOrEmpty(unit.Equipment?.BroomSlot.CurrentEquipmentId));
        unit.Animator.Driver.SetTrigger(FlyTrigger);
    }
}
