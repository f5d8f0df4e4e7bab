namespace Korrin.Missions;

/// Turns the picture until the new goal is in it. Whoever runs, fights or looks around is left alone.
public sealed class GoalView(ICameraManager cameraManager, IPlayerProvider playerProvider, IRotationInput rotationInput)
{
    private const float StillSpeed = 0.5f;

    /// Metres and degrees within which a goal is seen anyway.
    private const float Near = 8;
    private const float Ahead = 12;

    /// Shows the way on to a hero who stands there.
    public void LookAt(Vector3 goal)
    {
        if (playerProvider.Unit is not { IsExist: true } player || !player.State.IsOnGround || player.State.InBattle.CurrentValue)
            return;
        var way = (goal - player.Body.Position).Flat;
        if (way.Length() < Near || player.Body.Velocity.Flat.Length() > StillSpeed || rotationInput.IsScreenTouched.CurrentValue)
            return;
        if (cameraManager.PlayerCamera is { } camera && MathF.Abs(float.AngleBetween(camera.AxisRotations.X, way.Heading)) > Ahead)
            camera.SetLookDirection(way, isForce: false);
    }
}
