namespace Korrin.ProvingGround;

/// Swings a hero from place to place: either as a beginner, who only holds the button, or as an expert, who releases it at the right time.
public sealed class ThreadPilot(Lab lab, IUnit hero, bool isExpert, params Vector3[] way)
{
    private const string SwingButton = "WebSwing";

    // Metres within which a place counts as reached, and the speed of turning in degrees a second.
    private const float ReachedWithin = 25;
    private const float TurnSpeed = 120;

    private readonly ThreadSense _sense = new(hero);
    private Vector3 _look = (way[0] - hero.Body.Position).Flat.Normalized;
    private bool _isHeld;

    public int Reached { get; private set; }
    public bool IsThere => Reached == way.Length;

    /// Steers the hero. Call it before each update.
    public void Steer()
    {
        if (IsThere)
            return;
        var ahead = (way[Reached] - hero.Body.Position).Flat;
        if (ahead.Length() < ReachedWithin && ++Reached == way.Length)
            return;
        _look = Vector3.TurnTowards(_look, _sense.FreeWay(ahead.Normalized), TurnSpeed * Clock.Delta);
        lab.Camera.MainCamera.Transform.Place = Place.Facing(hero.Body.Position + Vector3.Up * 2.5f - _look * 7, _look);
        lab.Drive(hero, new(0, 1));
        Hold(!isExpert || _sense.WantsThread(_isHeld));
    }

    private void Hold(bool holds)
    {
        if (holds)
            lab.Input.Press(SwingButton);
        else if (_isHeld)
            lab.Input.Release(SwingButton);
        _isHeld = holds;
    }
}
