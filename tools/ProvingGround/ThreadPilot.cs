using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.ProvingGround;

/// Swings a hero from place to place: as a beginner, who only holds the button, or as somebody who knows when to let go.
public sealed class ThreadPilot(Lab lab, IUnit hero, bool isExpert, params Vector3[] way)
{
    private const string SwingButton = "WebSwing";
    // Metres, degrees a second.
    private const float ReachedWithin = 25, TurnSpeed = 120, Sight = 110, Shoulders = 2;
    /// Degrees upwards at which it pays to let go.
    private const float BestAngle = 30;
    /// Metres a second downwards, from which on it pays to catch a thread again. Near the ground sooner.
    private const float DiveSpeed = -14, LowDiveSpeed = -4, LowHeight = 18;

    private Vector3 _look = (way[0] - hero.Body.Position).Flat.Normalized;
    private bool _isHeld;

    public int Reached { get; private set; }
    public bool IsThere => Reached == way.Length;
    public bool IsOnThread => hero.HasAttribute(WebSwinging) && !hero.HasAttribute(PlayingWebJumpAnimation);

    private float Climb => float.Degrees(MathF.Atan2(hero.Body.Velocity.Y, hero.Body.Velocity.Flat.Length()));

    /// Before each update.
    public void Steer()
    {
        if (IsThere) return;
        var ahead = (way[Reached] - hero.Body.Position).Flat;
        if (ahead.Length() < ReachedWithin && ++Reached == way.Length) return;
        _look = Vector3.TurnTowards(_look, FreeWay(ahead.Normalized), TurnSpeed * Clock.Delta);
        lab.Camera.MainCamera.Transform.Place = Place.Facing(hero.Body.Position + Vector3.Up * 2.5f - _look * 7, _look);
        lab.Drive(hero, new(0, 1));
        Hold(!isExpert || WantsThread());
    }

    /// Past what stands in the way, on the side that needs less of a turn.
    private Vector3 FreeWay(Vector3 ahead)
    {
        for (var angle = 0; angle <= 90; angle += 10)
        {
            if (IsFree(ahead.Turned(angle))) return ahead.Turned(angle);
            if (IsFree(ahead.Turned(-angle))) return ahead.Turned(-angle);
        }
        return ahead;
    }

    private bool IsFree(Vector3 direction) => !hero.Detector.HasSphereHit(new(hero.Body.ColliderCenter, direction), Shoulders, Sight, hero.Movement.Settings.NotFlyableLayer);

    private bool WantsThread()
    {
        if (hero.State.IsOnGround) return true;
        if (IsOnThread) return Climb < BestAngle;
        if (_isHeld) return true;
        var isLow = hero.Detector.HasRayHit(new(hero.Body.Position, Vector3.Down), LowHeight, hero.Movement.Settings.WalkableLayer);
        return hero.Body.Velocity.Y < (isLow ? LowDiveSpeed : DiveSpeed);
    }

    private void Hold(bool holds)
    {
        if (holds) lab.Input.Press(SwingButton);
        else if (_isHeld) lab.Input.Release(SwingButton);
        _isHeld = holds;
    }
}
