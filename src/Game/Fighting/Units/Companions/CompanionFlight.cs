namespace Korrin.Units;

/// Makes a companion fly on its own broom after a player on a broom.
public sealed class CompanionFlight(IUnit unit)
{
    /// Metres a second.
    private const float FastestFlight = 34;

    /// Metres a second gained each second.
    private const float Acceleration = 26;

    /// The share of the remaining angle by which the companion turns in a second.
    private const float TurnSpeed = 6;

    /// The wanted speed in metres a second for each metre of the remaining way.
    private const float Approach = 1.6f;
    private const string FlyTrigger = "Fly";
    private const string AheadParameter = "FlyZ";
    private const string AsideParameter = "FlyX";
    private const string SeatParameter = "IsOnBroom";

    /// The greatest lean into a curve in degrees.
    private const float MostRoll = 28;

    /// The greatest pitch of the nose up or down in degrees.
    private const float MostPitch = 26;

    /// Degrees between its nose and its way at which it leans as far as it can.
    private const float SharpTurn = 22;

    /// The share of the remaining angle by which the lean changes in a second.
    private const float LeanSpeed = 5;

    /// Metres a second from which on its broom draws trails.
    private const float TrailsSpeed = 8;
    private static readonly UnitAttribute[] FlightAttributes = [UnitAttributesUtility.InAir, UnitAttributesUtility.FloatInAir];

    private Vector3 _velocity;
    private Vector2 _lean;

    public bool IsFlying { get; private set; }

    /// Moves one step towards the place and slows down near it. A companion without a broom of its own gets one like the leader's.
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
        Lean(ahead);
        if (ahead.HasLength)
            body.Transform.Rotation = Quaternion.Slerp(
                body.Transform.Rotation,
                Quaternion.Look(ahead),
                (TurnSpeed * Clock.Delta).Clamped01
            );
        unit.Animator.Driver.SetFloat(AheadParameter, (_velocity.Flat.Length() / FastestFlight).Clamped01);
    }

    /// Ends the flight. The companion falls the remaining height.
    public void Land()
    {
        if (!IsFlying)
            return;
        IsFlying = false;
        if (!unit.IsExist)
            return;
        unit.State.Attributes.TryRemove(FlightAttributes);
        unit.Equipment?.BroomSlot.Unequip();
        unit.Animator.Driver.SetBool(SeatParameter, false);
        unit.StraightenSkin();
        FindTrails()?.Enable(false);
        unit.Body.Velocity = Vector3.Zero;
        unit.Body.Gravity = true;
    }

    private void TakeOff(EquipmentId? spare)
    {
        if (IsFlying)
            return;
        IsFlying = true;
        _velocity = Vector3.Zero;
        _lean = Vector2.Zero;
        FindTrails()?.Enable(true);
        unit.Movement.StopMove();
        unit.Body.Gravity = false;
        unit.State.Attributes.TryApply(FlightAttributes);
        unit.TakeBroom(spare);
        unit.Animator.SetIsGrounded(false);
        unit.Animator.Driver.SetBool(SeatParameter, !string.IsNullOrEmpty(unit.Equipment?.BroomSlot.CurrentEquipmentId));
        unit.Animator.Driver.SetTrigger(FlyTrigger);
    }

    /// Banks into curves, climbs with its nose up and dives with its nose down.
    private void Lean(Vector3 ahead)
    {
        var turn = ahead.HasLength ? Math.Clamp(Vector3.Angle(unit.Body.Forward, ahead, Vector3.Up) / SharpTurn, -1, 1) : 0;
        var rise = Math.Clamp(_velocity.Y / FastestFlight * 2, -1, 1);
        _lean = Vector2.Lerp(_lean, new(-rise * MostPitch, -turn * MostRoll), (LeanSpeed * Clock.Delta).Clamped01);
        if (unit.Animator.SkinTransform is { } skin)
            skin.LocalRotation = Quaternion.Angles(_lean.X, 0, _lean.Y);
        unit.Animator.Driver.SetFloat(AsideParameter, -_lean.Y / MostRoll);
        foreach (var element in FindTrails()?.Elements ?? [])
            if (element is Trail trail)
                trail.Emits = _velocity.Length() >= TrailsSpeed;
    }

    private AvatarElementContainer? FindTrails() => unit.Animator.Visuals.GetElementContainer(AvatarMeshElement.WindTrails);
}
