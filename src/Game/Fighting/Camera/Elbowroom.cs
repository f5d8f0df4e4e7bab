namespace Korrin.Camera;

/// Moves a camera so that no wall fills the picture: to the hero's free side, and back from a wall ahead as far as there is room behind the
/// camera.
internal sealed class Elbowroom
{
    /// Seconds between two checks, seconds to move to a new offset, and seconds that the camera stays on the left after the right side has
    /// become free.
    private const float Glance = 0.3f;
    private const float Seconds = 0.8f;
    private const float Stay = 1.5f;

    /// Metres above the feet: the chest, and the eyes (lower obstacles do not count as walls). Air: metres kept free behind the camera.
    private const float Chest = 1.1f;
    private const float Eyes = 2.6f;
    private const float Air = 0.8f;

    /// Metres that the camera rises for each metre that it steps back, and the distance within which an obstacle is at the hero's elbow.
    private const float Rise = 0.2f;
    private const float Elbow = 2;

    /// Degrees to either side of the view direction that are checked for walls.
    private const float Fan = 22;

    /// Metres of free depth ahead: up to Walled the camera takes the whole step back, from Open on none.
    private const float Walled = 7;
    private const float Open = 14;

    private static readonly Layers Walls = Layers.Of("stage", "Environment");

    private float _back;
    private Vector3 _offset;
    private Vector3 _speed;
    private double _nextGlance;
    private double _leftUntil = double.MinValue;

    /// The offset of this frame. `aside` and `back` are the greatest offsets. While the player is under way, the camera steps back only
    /// when a wall is close ahead of the hero. Under a low roof it never does, because the roof would hide the hero.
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
