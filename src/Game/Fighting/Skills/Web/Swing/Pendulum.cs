namespace Korrin.Units.CoreUnit.Skills;

/// Combines gravity, the pull of the thread, the player's steering, and forces away from walls and ground.
public sealed class Pendulum(PendulumSettings settings) : IPendulum
{
    /// Degrees to either side of the flight in which walls are looked for.
    private const float Diagonal = 45;

    /// The thread has its final length at least this many degrees before the lowest point. The greater the scale, the earlier.
    private const float ShortenedBefore = 30;
    private const float ShorteningScale = 1.2f;

    /// The share of its length that a thread may lack and still pull.
    private const float TautWithin = 1e-6f;

    /// Metres that the body must stay behind the swing to count as stopped by an obstacle.
    private const float HeldFrom = 0.02f;

    /// Metres above the ground that no swing goes below, and the greatest upward acceleration there, in metres a second per second.
    private const float Clearance = 1.5f;
    private const float Catch = 60;

    /// Seconds to shorten the thread: normally, and near the ground.
    private const float CalmPull = 0.35f;
    private const float UrgentPull = 0.06f;

    private IUnit _unit = null!;
    private SwingDebugSettings _debug = null!;
    private Vector3 _pivotPosition;
    private Vector3 _currentVelocity;
    private Vector3 _interpolatedVelocity;
    private float _startRopeLength;
    private float _targetRopeLength;
    private float _calculatedRopeLength;
    private float _currentRopeLength;
    private float _startSwingAngle;
    private float _ropeSpeed;

    public float Angle { get; private set; }
    public Vector3 CurrentStatePosition { get; private set; }

    private IUnitBody Body => _unit.Body;
    private Vector3 Rope => (_pivotPosition - CurrentStatePosition).Normalized;

    public void Initialize(IUnit unit, Vector3 pivot, SwingDebugSettings swingDebugSettings)
    {
        _unit = unit;
        _debug = swingDebugSettings;
        CurrentStatePosition = Body.Position;
        pivot = _pivotPosition = Ahead(pivot);
        _startRopeLength = _calculatedRopeLength = _currentRopeLength = Vector3.Distance(pivot, Body.Position);

        var hasGround = HasHit(Vector3.Down, (pivot - Body.Position).Flat.Length(), out var ground);
        _targetRopeLength = (hasGround ? pivot.Y - ground.Point.Y : _startRopeLength) - settings.RopeMinimalCutLength;

        _currentVelocity = _interpolatedVelocity = Body.Velocity;
        Angle = _startSwingAngle = GetSwingAngle();
    }

    public void CalculateForces(float deltaTime, Vector3 cameraDirection, Vector3 stickInput)
    {
        Angle = GetSwingAngle();
        _currentVelocity += settings.Gravity * (PendulumSettings.Mass * deltaTime);
        if (_debug.ApplyTensionForce && IsTaut(deltaTime))
            Pull(deltaTime);
        if (_debug.ApplyBuildingForce)
            PushFromBuildings(deltaTime);
        _currentVelocity += stickInput.Flat * (settings.StickImpactPower * deltaTime);
        _currentVelocity -= _currentVelocity * (_currentVelocity.Length() * settings.AirDrag * deltaTime);
        Body.Velocity = _currentVelocity;
    }

    public void UpdatePosition(float deltaTime, Vector3 cameraDirection, Vector3 stickInput)
    {
        if (_debug.ApplyFloorForce)
            KeepOffFloor(deltaTime);
        Steer((stickInput.IsZero() ? cameraDirection : stickInput).Flat, settings.CameraImpactPower * deltaTime);
        _currentVelocity = _currentVelocity.AtMost(settings.VelocityLimit);

        var kept = (1 - MathF.Exp(-settings.VelocityChangeSpeed * deltaTime)).Clamped01;
        _interpolatedVelocity = Vector3.Lerp(_currentVelocity, _interpolatedVelocity, kept);
        var next = CurrentStatePosition + _interpolatedVelocity * deltaTime;
        CurrentStatePosition = _pivotPosition + (next - _pivotPosition).AtMost(_currentRopeLength);
        MoveBody();
        if (_debug.UpdateRopeLength)
            ShortenRope();
    }

    /// The pivot, moved in front of the hero. The thread may hang on a wall at the side, but the swing goes straight ahead.
    private Vector3 Ahead(Vector3 pivot)
    {
        var ahead = Body.Velocity.Flat.HasLength ? Body.Velocity.Flat : Body.Forward.Flat;
        var aside = (pivot - CurrentStatePosition).Along(Vector3.Cross(Vector3.Up, ahead));
        return pivot - aside * (1 - settings.SidePull);
    }

    /// Moves the body. If an obstacle stops the body, the swing stops too.
    private void MoveBody()
    {
        Body.ForceMoveTo(CurrentStatePosition);
        var held = Body.Position - CurrentStatePosition;
        if (held.Length() < HeldFrom)
            return;
        CurrentStatePosition = Body.Position;
        if (Vector3.Dot(_currentVelocity, held) < 0)
            _currentVelocity = _currentVelocity.Without(held);
    }

    /// The angle of the thread in the plane of the swing.
    private float GetSwingAngle()
    {
        var rope = Rope;
        var aside = Vector3.Cross(_currentVelocity.Normalized, rope).Normalized;
        var vertical = Vector3.Up.Without(aside);
        var angle = Vector3.Angle(rope, vertical);
        return Vector3.Dot(Vector3.Cross(rope, aside), vertical) < 0 ? -angle : angle;
    }

    private bool IsTaut(float deltaTime)
    {
        var length = Vector3.Distance(_pivotPosition, CurrentStatePosition + _currentVelocity * deltaTime);
        return length >= _currentRopeLength * (1 - TautWithin);
    }

    /// Applies the pull of the thread. The part of the velocity that points away from the pivot is turned along the circle, so that no
    /// speed is lost when the thread tightens.
    private void Pull(float deltaTime)
    {
        _currentVelocity += Rope * (GetTension() * deltaTime);
        if (Vector3.Dot(_currentVelocity, Rope) < 0)
            _currentVelocity = _currentVelocity.Without(Rope).Normalized * _currentVelocity.Length();
    }

    private float GetTension()
    {
        var weight = Vector3.Dot(-Rope, settings.Gravity) * PendulumSettings.Mass;
        var pull = PendulumSettings.Mass * _currentVelocity.LengthSquared() / _currentRopeLength;
        return (weight + pull) * settings.GetTensionPower(Angle);
    }

    private void PushFromBuildings(float deltaTime)
    {
        var forward = Body.Forward;
        var right = Body.Transform.Right;
        PushFromBuilding(forward.Turned(-Diagonal), right, deltaTime);
        PushFromBuilding(forward.Turned(Diagonal), -right, deltaTime);
    }

    private void PushFromBuilding(Vector3 look, Vector3 push, float deltaTime)
    {
        if (!HasHit(look, settings.BuildingDetectDistance, out var wall))
            return;
        var angle = Vector3.Angle(Body.Forward.Flat, -wall.Normal.Flat, Vector3.Up);
        _currentVelocity += push * (settings.BuildingReverseForce(wall.Distance, _currentVelocity.Length(), angle) * deltaTime);
    }

    /// Pulls the hero up when the ground comes near.
    private void KeepOffFloor(float deltaTime)
    {
        var target = _calculatedRopeLength;
        var urgency = 0f;
        if (_currentVelocity.Y < 0 && HasHit(-Body.Transform.Up, settings.FloorDetectDistance, out var floor))
        {
            SkimFloor(floor.Distance);
            var lifted = Vector3.Distance(_pivotPosition, floor.Point + Vector3.Up * settings.FloorDetectDistance);
            urgency = settings.FloorReverseForce(floor.Distance).Clamped01;
            target = float.Lerp(target, lifted, urgency);
        }
        // The thread's length changes smoothly, because a jerk would be visible in the whole body.
        var next = float.Smooth(_currentRopeLength, target, ref _ropeSpeed, float.Lerp(CalmPull, UrgentPull, urgency), deltaTime);
        _currentRopeLength = float.MoveTowards(_currentRopeLength, next, settings.RopeLenghtChangeSpeed * deltaTime);
    }

    /// Turns a fall that would hit the street into a forward movement of the same speed.
    private void SkimFloor(float height)
    {
        var deepest = -MathF.Sqrt(2 * Catch * MathF.Max(height - Clearance, 0));
        if (_currentVelocity.Y >= deepest)
            return;
        var ahead = _currentVelocity.Flat.HasLength ? _currentVelocity.Flat.Normalized : Body.Forward.Flat.Normalized;
        _currentVelocity = ahead * MathF.Sqrt(_currentVelocity.LengthSquared() - deepest * deepest) + Vector3.Up * deepest;
    }

    private void Steer(Vector3 wanted, float most)
    {
        var angle = Vector3.Angle(_currentVelocity.Flat, wanted, Vector3.Up);
        angle = Math.Clamp(angle, -most, most);
        _currentVelocity = _currentVelocity.Turned(angle);
        _pivotPosition = CurrentStatePosition + (_pivotPosition - CurrentStatePosition).Turned(angle * (1 - settings.SidePull));
    }

    private void ShortenRope()
    {
        if (_calculatedRopeLength <= _targetRopeLength)
            return;
        // A swing that starts with a vertical thread gets the final length at once.
        var progress = _startSwingAngle == 0 ? 1 : ((1 - (Angle + ShortenedBefore) / _startSwingAngle) * ShorteningScale).Clamped01;
        _calculatedRopeLength = float.Lerp(_startRopeLength, _targetRopeLength, progress);
    }

    private bool HasHit(Vector3 direction, float length, out Hit hit) =>
        _unit.Detector.HasRayHit(new(Body.Position, direction), length, _unit.Movement.Settings.NotFlyableLayer, out hit);
}
