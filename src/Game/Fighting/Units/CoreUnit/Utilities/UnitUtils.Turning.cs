namespace Korrin.Units.CoreUnit;

/// Turns bodies and skins.
public static partial class UnitUtils
{
    /// Turns a body in the air halfway between the stick and the camera.
    public static void RotateByInput(this IUnit unit, Vector2 stickDirection, Transform? camTransform, float rotateSpeed)
    {
        if (!unit.IsExist || unit.HasAttribute(UnitAttributesUtility.BlockAirControls))
            return;
        var stick = stickDirection.IsZero() ? unit.Body.Forward : stickDirection.ToVector3().Normalized;
        var camera = camTransform?.Forward.Flat.Normalized ?? Vector3.Zero;
        var body = unit.Body.Transform;
        var turned = Quaternion.TurnTowards(
            body.LocalRotation,
            Quaternion.Look(BetweenStickAndCamera(stick, camera)),
            rotateSpeed * Clock.Delta
        );
        body.LookAt(body.Position + turned * Vector3.Forward);
    }

    /// Turns a unit that jumps off a narrow perch: in the direction of the stick, otherwise of the camera.
    public static void TurnOffPillar(this IUnit unit, Transform? camera)
    {
        var stick = unit.State.StickDirection.ToVector3();
        var direction = (stick.IsZero() ? camera?.Forward ?? unit.Body.Forward : stick).Flat.Normalized;
        unit.Body.Transform.LookAt(unit.Body.Position + direction);
    }

    /// The direction between both. The camera counts less the more the stick points back, because opposite directions would add up to zero.
    public static Vector3 BetweenStickAndCamera(Vector3 stick, Vector3 camera) =>
        stick + camera * (1 + Vector3.Dot(stick, camera)).Clamped01;

    /// Takes a climbing unit off the wall: upright in front of the wall, at the same height, with gravity on.
    public static void LetGoOfWall(this IUnit unit)
    {
        var body = unit.Body;
        var outward = body.Transform.Up.Flat;
        var lying = body.ColliderCenter;
        unit.State.Attributes.TryRemove(UnitAttributesUtility.ClimbingAttributes);
        unit.Animator.State.IsClimbing = false;
        body.Gravity = true;
        if (!unit.IsExist || !outward.HasLength)
            return;
        outward = outward.Normalized;
        body.Forward = -outward;
        // Moved at once. A gradual movement could end inside a low ceiling, and the body would come out above it.
        var place = body.Position + outward * body.Radius;
        body.Transform.Position = place with { Y = FindRoom(lying, body.Height) };
        body.Move(outward * body.Radius);
    }

    /// The height of the feet for a body of this height: around the given point, or lower if there is a ceiling.
    private static float FindRoom(Vector3 middle, float height)
    {
        var head = Physics.Cast(new Ray(middle, Vector3.Up), height, Ground.Solid, out var ceiling) ? ceiling.Distance : height;
        var feet = Ground.TryFind(middle, 0, height, out var ground) ? ground.Distance : height;
        return middle.Y - MathF.Min(feet, MathF.Max(height / 2, height - head));
    }

    /// Turns the velocity in the unit's direction.
    public static void TurnVelocityToForward(this IUnit unit, Vector3 velocity) =>
        unit.Body.Velocity = Quaternion.Between(velocity.Flat, unit.Body.Forward) * velocity;

    public static void SetPosition(this IUnit unit, Vector3 startPosition, Vector3 targetPosition, float state)
    {
        if (unit.IsExist)
            unit.Body.ForceMoveTo(Vector3.Blend(startPosition, targetPosition, state));
    }

    /// Turns the body in the direction of its skin, and resets the rotation of the skin.
    public static void ResetSkinLookDirection(this IUnit? unit)
    {
        if (unit?.Animator?.SkinTransform is not { } skin || skin.LocalRotation == Quaternion.Identity)
            return;
        var state = unit.State;
        var climbs = state.IsClimbing || state.PrepareForClimbing;
        var runsOnWall = state.IsWallRunning || state.PrepareForWallRunning || state.WallRunningJumping;
        if (climbs || runsOnWall)
            return;
        unit.Body.Forward = skin.Forward;
        skin.LocalRotation = Quaternion.Identity;
    }
}
