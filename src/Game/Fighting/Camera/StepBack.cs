namespace Korrin.Camera;

/// How far a camera steps back from a hero before whom a wall or a slope fills the picture: as far as there is room behind it.
internal sealed class StepBack
{
    /// Seconds between two looks, and for the step.
    private const float Glance = 0.3f;
    private const float Seconds = 0.9f;

    /// Metres above the feet: what is lower is looked over. And those that stay free behind the lens.
    private const float Eyes = 2.6f;
    private const float Air = 0.8f;

    /// Degrees to either side of the look.
    private const float Fan = 22;

    /// Metres of depth ahead at which it takes the whole step, and none.
    private const float Walled = 7;
    private const float Open = 14;

    private static readonly Layers Walls = Layers.Of("stage", "Environment");

    private float _wanted;
    private float _metres;
    private float _speed;
    private double _nextGlance;

    /// The metres of this frame, for a camera that looks ahead from a distance and may go back by the most.
    public float Follow(Vector3 feet, Vector3 ahead, float distance, float most)
    {
        if (most <= 0 || !ahead.HasLength)
            _wanted = 0;
        else if (Clock.Now >= _nextGlance)
        {
            _nextGlance = Clock.Now + Glance;
            _wanted = Find(feet + Vector3.Up * Eyes, ahead.Normalized, distance, most);
        }
        return _metres = float.Smooth(_metres, _wanted, ref _speed, Seconds, Clock.Delta);
    }

    private static float Find(Vector3 eyes, Vector3 ahead, float distance, float most)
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
