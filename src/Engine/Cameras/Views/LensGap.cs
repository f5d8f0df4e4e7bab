using static Engine.Cameras.ViewSpace;

namespace Engine.Cameras;

/// Moves nearer, past a thing that stands right before the camera.
internal sealed class LensGap(ViewSpace space)
{
    /// The camera moves nearer if the picture stays blocked for so long, and only while the target stands.
    private const float BlockedSecondsBeforeMove = 0.5f;
    private const float CloserSeconds = 0.35f;

    private float _crowdedSeconds;

    public ViewRule Rule { get; } = new("past a thing at the lens", rest: 1);

    public void Reset()
    {
        Rule.Reset();
        _crowdedSeconds = 0;
    }

    /// `waited` are the seconds for which the target has been standing just now.
    public void Follow(Vector3 target, Vector3 eye, float waited, float delta) =>
        Rule.Follow(ShareBeforeLens(target, eye, waited), CloserSeconds, delta);

    /// The share of its distance to which the camera moves nearer, so that a column or corner beside the target is no longer right before
    /// it. In a narrow lane this would not help, and the camera stays. It also stays while it circles an obstacle.
    private float ShareBeforeLens(Vector3 target, Vector3 eye, float waited)
    {
        if (waited <= 0)
        {
            _crowdedSeconds = 0;
            return 1;
        }
        var taken = space.CountAtLens(target, eye);
        _crowdedSeconds = taken < Quarter ? 0 : _crowdedSeconds + waited;
        if (_crowdedSeconds < BlockedSecondsBeforeMove)
            return taken < Quarter ? 1 : Rule.Value;
        for (var share = 0.85f; share > 0.35f; share -= 0.1f)
            if (space.CountAtLens(target, eye, share) <= taken / 3)
                return share;
        return 1;
    }
}
