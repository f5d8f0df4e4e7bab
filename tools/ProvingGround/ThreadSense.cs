using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.ProvingGround;

/// The judgement of an expert at swinging: where the way is free, and when to release the thread.
public sealed class ThreadSense(IUnit hero)
{
    // Metres that are checked ahead of the hero.
    private const float Sight = 110;
    private const float Shoulders = 2;

    /// The best upward angle for releasing the thread, in degrees.
    private const float BestAngle = 30;

    /// The falling speed, in metres a second, from which on the next thread is worth catching. Near the ground a lower one is enough.
    private const float DiveSpeed = -14;
    private const float LowDiveSpeed = -4;
    private const float LowHeight = 18;

    private bool IsOnThread => hero.HasAttribute(WebSwinging) && !hero.HasAttribute(PlayingWebJumpAnimation);
    private float Climb => float.Degrees(MathF.Atan2(hero.Body.Velocity.Y, hero.Body.Velocity.Flat.Length()));

    /// The direction past an obstacle ahead, on the side that needs the smaller turn.
    public Vector3 FreeWay(Vector3 ahead)
    {
        for (var angle = 0; angle <= 90; angle += 10)
        {
            if (IsFree(ahead.Turned(angle)))
                return ahead.Turned(angle);
            if (IsFree(ahead.Turned(-angle)))
                return ahead.Turned(-angle);
        }
        return ahead;
    }

    public bool WantsThread(bool isHeld)
    {
        if (hero.State.IsOnGround)
            return true;
        if (IsOnThread)
            return Climb < BestAngle;
        if (isHeld)
            return true;
        var isLow = hero.Detector.HasRayHit(new(hero.Body.Position, Vector3.Down), LowHeight, hero.Movement.Settings.WalkableLayer);
        return hero.Body.Velocity.Y < (isLow ? LowDiveSpeed : DiveSpeed);
    }

    private bool IsFree(Vector3 direction) =>
        !hero.Detector.HasSphereHit(new(hero.Body.ColliderCenter, direction), Shoulders, Sight, hero.Movement.Settings.NotFlyableLayer);
}
