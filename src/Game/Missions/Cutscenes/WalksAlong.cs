namespace Korrin.Missions;

/// Plays a walking animation while a timeline or a path moves the object.
public sealed class WalksAlong : SceneComponent
{
    private const string Walk = "MoveForward";

    /// Metres a second from which on the object counts as walking.
    private const float Slowest = 0.1f;

    private Vector3 _last;

    protected override void OnStarted() => _last = Transform.Position;

    protected override void OnFrame()
    {
        if (Clock.Delta <= 0)
            return;
        var speed = (Transform.Position - _last).Flat.Length() / Clock.Delta;
        _last = Transform.Position;
        Get<Animator>().Set(Walk, speed > Slowest ? 1f : 0f);
    }
}
