using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.ProvingGround;

/// What somebody feels who knows how to swing: where the way is free, and when to let go.
public sealed class ThreadSense(IUnit hero)
{
    // Metres that the hero looks ahead.
    private const float Sight = 110;
    private const float Shoulders = 2;

    /// The way upwards, in degrees, at which it pays to let go.
    private const float BestAngle = 30;

    /// Metres a second downwards from which on it pays to catch a thread again; near the ground it pays sooner.
    private const float DiveSpeed = -14;
    private const float LowDiveSpeed = -4;
    private const float LowHeight = 18;

    private bool IsOnThread => hero.HasAttribute(WebSwinging) && !hero.HasAttribute(PlayingWebJumpAnimation);
    private float Climb => float.Degrees(MathF.Atan2(hero.Body.Velocity.Y, hero.Body.Velocity.Flat.Length()));

    /// The way past what stands ahead, on the side that needs less of a turn.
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
