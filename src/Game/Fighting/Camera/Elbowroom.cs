namespace Korrin.Camera;

/// Where a camera stands so that no wall fills its picture: on the hero's free side, and back from what is before him,
/// as far as there is room behind it.
internal sealed class Elbowroom
{
    /// Seconds between two looks, for a step, and for which it stays on the left after the right has come free.
    private const float Glance = 0.3f;
    private const float Seconds = 0.8f;
    private const float Stay = 1.5f;

    /// Metres above the feet: what is lower than the eyes is looked over. And those that stay free behind the lens.
    private const float Chest = 1.1f;
    private const float Eyes = 2.6f;
    private const float Air = 0.8f;

    /// Metres that it rises for each that it steps back, and within which something is at the hero's elbow.
    private const float Rise = 0.2f;
    private const float Elbow = 2;

    /// Degrees to either side of the look.
    private const float Fan = 22;

    /// Metres of depth ahead at which it takes the whole step, and none.
    private const float Walled = 7;
    private const float Open = 14;

    private static readonly Layers Walls = Layers.Of("stage", "Environment");

    private float _back;
    private Vector3 _offset;
    private Vector3 _speed;
    private double _nextGlance;
    private double _leftUntil = double.MinValue;

    /// The offset of this frame, for a camera that looks ahead from a distance and may go so far aside and back.
    /// From who is under way it steps back only when he pushes against the wall; and never from under a low roof, which would hide him.
    public Vector3 Follow(Vector3 feet, Vector3 ahead, float distance, float aside, float back, bool isUnderWay)
    {
        if (Clock.Now >= _nextGlance && ahead.HasLength)
        {
            _nextGlance = Clock.Now + Glance;
            ahead = ahead.Normalized;
            var chest = feet + Vector3.Up * Chest;
            var steps = back > 0 && (!isUnderWay || IsAtElbow(chest, ahead)) && !IsAtElbow(chest, Vector3.Up);
            _back = steps ? FindStep(feet + Vector3.Up * Eyes, ahead, distance, back) : 0;
            if (aside > 0)
                ChooseSide(chest, ahead.Turned(90));
        }
        var wanted = new Vector3(Clock.Now < _leftUntil ? -aside : aside, _back * Rise, -_back);
        return _offset = Vector3.Smooth(_offset, wanted, ref _speed, Seconds, Clock.Delta);
    }

    private void ChooseSide(Vector3 chest, Vector3 right)
    {
        if (IsAtElbow(chest, -right))
            _leftUntil = double.MinValue;
        else if (IsAtElbow(chest, right))
            _leftUntil = Clock.Now + Stay;
    }

    private static bool IsAtElbow(Vector3 chest, Vector3 way) => Physics.Cast(new(chest, way), Elbow, Walls, out _);

    private static float FindStep(Vector3 eyes, Vector3 ahead, float distance, float most)
    {
        var depth = 0f;
        for (var angle = -Fan; angle <= Fan; angle += Fan)
        {
            if (!Physics.Cast(new(eyes, ahead.Turned(angle)), Open, Walls, out var wall))
                return 0;
            depth = MathF.Max(depth, wall.Distance);
        }
        var step = most * (1 - float.Share(Walled, Open, depth));
        return Physics.Cast(new(eyes, -ahead), distance + step + Air, Walls, out var behind)
            ? MathF.Max(0, behind.Distance - distance - Air)
            : step;
    }
}
