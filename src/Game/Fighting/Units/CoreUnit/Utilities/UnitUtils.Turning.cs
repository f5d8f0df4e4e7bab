namespace Korrin.Units.CoreUnit;

/// Which way bodies and skins look.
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

    /// Turns whoever jumps off something narrow: where the stick points, else where the camera looks.
    public static void TurnOffPillar(this IUnit unit, Transform? camera)
    {
        var stick = unit.State.StickDirection.ToVector3();
        var direction = (stick.IsZero() ? camera?.Forward ?? unit.Body.Forward : stick).Flat.Normalized;
        unit.Body.Transform.LookAt(unit.Body.Position + direction);
    }

    /// The direction halfway, but the more the stick points back the less the camera has to say: opposites would add up to nothing.
    public static Vector3 BetweenStickAndCamera(Vector3 stick, Vector3 camera) =>
        stick + camera * (1 + Vector3.Dot(stick, camera)).Clamped01;

    /// Takes a climber off the wall: upright before it, as low as it lay on it, and free to fall.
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
        // The body moves at once: on the way it would stand in a low ceiling, and come out above it.
        var place = body.Position + outward * body.Radius;
        body.Transform.Position = place with { Y = FindRoom(lying, body.Height) };
        body.Move(outward * body.Radius);
    }

    /// Where the feet of somebody so tall can be, around there or as far below as a ceiling wants it.
    private static float FindRoom(Vector3 middle, float height)
    {
        var head = Physics.Cast(new Ray(middle, Vector3.Up), height, Ground.Solid, out var ceiling) ? ceiling.Distance : height;
        var feet = Ground.TryFind(middle, 0, height, out var ground) ? ground.Distance : height;
        return middle.Y - MathF.Min(feet, MathF.Max(height / 2, height - head));
    }

    /// Turns the speed to where the unit looks.
    public static void TurnVelocityToForward(this IUnit unit, Vector3 velocity) =>
        unit.Body.Velocity = Quaternion.Between(velocity.Flat, unit.Body.Forward) * velocity;

    public static void SetPosition(this IUnit unit, Vector3 startPosition, Vector3 targetPosition, float state)
    {
        if (unit.IsExist)
            unit.Body.ForceMoveTo(Vector3.Blend(startPosition, targetPosition, state));
    }

    /// Turns the body to where its skin looks, and sets the skin straight on it again.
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
