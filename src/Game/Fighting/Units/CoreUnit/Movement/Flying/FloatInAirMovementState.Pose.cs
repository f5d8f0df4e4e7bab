/*
 * Derives the look of a hovering unit from its velocity and its target velocity: turn, lean,
 * animator values, jets and wind trails. BeginPresentation must run first, since it stores the
 * skin's rotation and creates the inertia transition; EndPresentation puts that rotation back.
 * TurnBody updates the compensation angle, turns the body and then tilts the skin with the same
 * angle. The angles and the inertia carry over between updates, which keeps the pose smooth.
 */
using Utility.ValueTransitions;

namespace Korrin.Units.CoreUnit;

/// The pose of a hovering unit: the body turns in its direction of movement, the skin leans, and the animations show the inertia.
public sealed partial class FloatInAirMovementState
{
    /// The share of the target velocity in the lean.
    private const float LeanAhead = 0.65f;

    /// The share of the target velocity in the animations.
    private const float InertiaAhead = 0.5f;

    /// The smallest speed that is used as a divisor.
    private const float SmallestSpeed = 0.01f;

    /// The power of the jets on the spot. At full speed it is 1.
    private const float HoverPower = 0.35f;

    /// The factor for the jets at the feet while the unit rises.
    private const float LiftFactor = 1.6f;

    private readonly NameId _flyXKey;
    private readonly NameId _flyYKey;
    private readonly NameId _flyZKey;
    private readonly AvatarElementContainer? _windTrails;

    private ILimbThrustersSystem? _thrusters;
    private FloatTransition _inertiaTransition = null!;
    private Vector3 _inertiaDirection;
    /// <summary>
    /// The skin's rotation before the hover. Each lean is built on it anew, so that leans don't add
    /// up.
    /// </summary>
    private Quaternion _baseSkinLocalRotation;
    /// <summary>
    /// These three are mutable structs that Follow changes in place. As readonly fields they would
    /// be copied at each call and never move.
    /// </summary>
    private Angle _compensation;
    private Angle _pitch;
    private Angle _roll;

    private Transform Skin => Animator.SkinTransform!;

    private void BeginPresentation()
    {
        _baseSkinLocalRotation = Skin.LocalRotation;
        _thrusters = Animator.Visuals.LimbThrusters;
        _compensation = default;
        _pitch = default;
        _roll = default;
        _inertiaTransition = new(_settings.InertiaTransitionSettings);
        Animator.Driver.SetInt(_settings.FlyParameterTrigger + "Id", _settings.FlyParameterId);
        Animator.Driver.SetTrigger(_settings.FlyParameterTrigger);
        Animator.SetIsGrounded(false);
        foreach (var tag in _settings.EnterAnimationTags)
            Animator.AnimatorEvent(tag!);
        // Starting at the target avoids a blend from the inertia of an earlier hover.
        _inertiaDirection = GetTargetInertia(Body.Velocity, GetTargetVelocity());
        _speedWindService.SetEnabled(true);
        _windTrails?.Enable(true);
    }

    private void EndPresentation()
    {
        Skin.LocalRotation = _baseSkinLocalRotation;
        Animator.SetIsGrounded(true);
        foreach (var tag in _settings.ExitAnimationTags)
            Animator.AnimatorEvent(tag!);
        _speedWindService.SetEnabled(false);
        _windTrails?.Enable(false);
    }

    private void HandleWindTrails()
    {
        if (_windTrails is null)
            return;
        var emits = Body.Velocity.Length() >= _settings.MinTrailsSpeed;
        foreach (var element in _windTrails.Elements)
            if (element is Trail trail)
                trail.Emits = emits;
    }

    private void FeedThrusters()
    {
        if (_thrusters is null)
            return;
        // A boost multiplier below 1 doesn't lower the reference speed. With a base speed of 10
        // and a multiplier of 2 the fastest is 20, so at speed 10 the power is 0.35 + 0.65 × 0.5 =
        // 0.675.
        var fastest = BaseHorizontalSpeed * MathF.Max(_settings.FlightBoostSpeedMultiplier, 1);
        _thrusters.Power = float.Lerp(HoverPower, 1, ShareOf(Body.Velocity.Length(), fastest));
        _thrusters.LeftFoot = _thrusters.RightFoot = Body.Velocity.Y > SmallestSpeed ? LiftFactor : 1;
    }

    private void TurnBody(Vector3 target)
    {
        var direction = HorizontalDirection(target);
        _compensation.Follow(GetCompensationAngle(direction), _settings.FlightTurnSpeed);
        var look = direction.IsZero() ? GetCurrentHorizontalReferenceDirection() : direction.Turned(_compensation.Value);
        // The exponential keeps the share below 1 and the turn alike at different frame rates. A
        // turn speed of 10 and a step of 0.02 seconds give 1 - e^-0.2, about 0.18 of the remaining
        // turn.
        var share = 1 - MathF.Exp(-_settings.FlightTurnSpeed * Clock.Delta);
        Body.Transform.Rotation = Quaternion.Slerp(Body.Transform.Rotation, Quaternion.Look(look), share);
        ApplySkinTilt(target);
    }

    /// Additional degrees of the body's turn. While the unit still drifts to one side, the body turns further to the other.
    private float GetCompensationAngle(Vector3 desired)
    {
        var drift = _currentSpeed.Flat;
        if (desired.IsZero() || drift.LengthSquared() <= Still)
            return 0;
        // The sine of the angle between drift and wanted direction: 0 if they are parallel, 1 or
        // -1 at a right angle. At a right angle and half the base speed, a compensation of 0.5 and
        // an offset of 20 turn the body by 5 degrees against the drift.
        var side = Vector3.Dot(drift.Normalized, Vector3.Cross(Vector3.Up, desired));
        return -side
            * ShareOf(drift.Length(), BaseHorizontalSpeed)
            * _settings.TurnInertiaCompensation
            * MathF.Abs(_settings.MaxYawOffsetAngle);
    }

    /// <summary>
    /// Gives a usable heading when nothing is wanted: the drift, then the body's front, then a
    /// fixed direction for a body that points straight up or down.
    /// </summary>
    private Vector3 GetCurrentHorizontalReferenceDirection()
    {
        var direction = HorizontalDirection(_currentSpeed);
        if (!direction.IsZero())
            return direction;
        direction = HorizontalDirection(Body.Forward);
        return direction.IsZero() ? Vector3.Forward : direction;
    }

    private void ApplySkinTilt(Vector3 target)
    {
        var pitch = 0f;
        var roll = 0f;
        // While moving down is pressed both targets stay 0, so the skin returns smoothly to its
        // base rotation.
        if (!_isMoveDownPressed)
        {
            var velocity = target.LengthSquared() <= Still ? _currentSpeed : Vector3.Blend(_currentSpeed, target, LeanAhead);
            // The stick counts as well as the speed, so that the lean begins before the unit has
            // gathered speed.
            var share = MathF.Max(ShareOf(velocity.Flat.Length(), BaseHorizontalSpeed), MathF.Abs(State.PureStickDirection.Y));
            // A positive pitch lowers the front. Sinking at half the vertical speed with a
            // MaxPitchAngle of 30, a share of 1 and 10 additional degrees gives 10 + 15 = 25.
            pitch = share * (GetAdditionalPitchAngle(velocity) - Part(velocity.Y, GetVerticalSpeed(velocity.Y)) * _settings.MaxPitchAngle);
            // With an offset of 0, Part would divide by SmallestSpeed, and a leftover of 0.01
            // degrees would already give the full roll.
            if (_settings.MaxYawOffsetAngle != 0)
                roll = -Part(_compensation.Value, MathF.Abs(_settings.MaxYawOffsetAngle)) * _settings.MaxRollAngle;
        }
        _pitch.Follow(pitch, _settings.TiltTurnSpeed);
        _roll.Follow(roll, _settings.TiltTurnSpeed);
        Skin.LocalRotation = _baseSkinLocalRotation * Quaternion.Angles(_pitch.Value, 0, _roll.Value);
    }

    /// Additional degrees by which the front of the skin is lowered; below 0 it is raised. A steeper movement gives more.
    private float GetAdditionalPitchAngle(Vector3 velocity)
    {
        if (velocity.LengthSquared() <= Still)
            return 0;
        var way = velocity.Normalized;
        if (MathF.Abs(way.Y) <= SmallestStick)
            return 0;
        // The cosine of the slope: 1 is level, and straight up or down gives 0 because the
        // horizontal direction is zero. Without a curve, a descent at 45 degrees has a share of
        // about 0.29, which makes 5.9 of 20 degrees.
        var level = MathF.Min(MathF.Abs(Vector3.Dot(way, HorizontalDirection(way))), 1);
        var share = _settings.AdditionalDivePitchByHorizonDot?.At(level) ?? 1 - level;
        return way.Y > 0 ? -share * _settings.AdditionalClimbPitchAngle : share * _settings.AdditionalDescentPitchAngle;
    }

    private void UpdateAnimatorState(Vector3 target)
    {
        var inertia = GetTargetInertia(Body.Velocity, target);
        var step = _inertiaTransition.GetCurrentAcceleration(Clock.Delta, inertia.Length()) * Clock.Delta;
        _inertiaDirection = Vector3.MoveTowards(_inertiaDirection, inertia, step);

        // The forward value follows the real velocity without the inertia's smoothing, measured
        // against the greatest speed for that direction.
        var ahead = Part(Body.Transform.DirectionToLocal(Body.Velocity).Z, GetMaxSpeedForDirection(Body.Velocity));
        Animator.Driver.SetFloat(_flyXKey, _inertiaDirection.X * _settings.AnimationValueMultiplier);
        Animator.Driver.SetFloat(_flyYKey, _inertiaDirection.Y * _settings.AnimationValueMultiplier);
        Animator.Driver.SetFloat(_flyZKey, ahead * (_isFlightBoostPressed ? 1 : _settings.AnimationValueMultiplier));
    }

    /// The inertia for the animations. Without input it is opposite to the remaining movement.
    private Vector3 GetTargetInertia(Vector3 velocity, Vector3 target)
    {
        var wants = target.LengthSquared() > Still;
        var local = Body.Transform.DirectionToLocal(wants ? Vector3.Blend(velocity, target, InertiaAhead) : -velocity);
        var ahead = Part(local.Z, HorizontalSpeed);
        // With a target of exactly zero the forward part can't be positive: a unit that still
        // moves ahead at full speed gets -1, one that drifts backwards gets 0.
        return new(Part(local.X, HorizontalSpeed), Part(local.Y, GetVerticalSpeed(local.Y)), target.IsZero() ? MathF.Min(ahead, 0) : ahead);
    }

    private static Vector3 HorizontalDirection(Vector3 vector) =>
        vector.Flat.LengthSquared() <= Still ? Vector3.Zero : vector.Flat.Normalized;

    /// Value ÷ whole, limited to the range from -1 to 1.
    private static float Part(float value, float whole) => Math.Clamp(value / MathF.Max(whole, SmallestSpeed), -1, 1);

    private static float ShareOf(float value, float whole) => (value / MathF.Max(whole, SmallestSpeed)).Clamped01;

    /// An angle that moves smoothly to its target.
    private struct Angle
    {
        private float _velocity;

        public float Value { get; private set; }

        /// <summary>
        /// Aims at the nearest equivalent of the target: from 350 to 10 it goes on to 370, a turn
        /// of 20 degrees instead of 340 back. _velocity carries the smoothing's speed to the next
        /// call.
        /// </summary>
        public void Follow(float target, float rate) =>
            Value = float.Smooth(Value, Value + float.AngleBetween(Value, target), ref _velocity, SmoothTime(rate), Clock.Delta);
    }
}
