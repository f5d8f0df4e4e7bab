using static Engine.Cameras.ViewSpace;

namespace Engine.Cameras;

/// Follows the target over a ridge or an edge that it has just crossed.
internal sealed class CrestRise(ViewSpace space)
{
    /// After the target has come over a crest: metres of air above the crest, the number of places between target and camera where the
    /// crest is searched, and the seconds that the rise takes.
    private const float AboveCrest = 1.1f;
    private const int CrestPlaces = 12;
    private const float CrestSeconds = 0.05f;

    /// Metres a second by which the remembered height of the ground under the target sinks.
    private const float Forgetting = 1;

    public ViewRule Rule { get; } = new("up over what the target came over");

    /// The highest ground that the target has lately been above. It sinks slowly.
    public float PassedHeight { get; private set; } = float.MinValue;

    public void Reset()
    {
        Rule.Reset();
        PassedHeight = float.MinValue;
    }

    public void Follow(Vector3 target, Vector3 eye, float delta)
    {
        var rise = RiseOverCrest(target, eye, delta);
        Rule.Follow(rise, rise > Rule.Value ? CrestSeconds : RiseSeconds, delta);
    }

    /// Metres that the camera must rise to follow its target over a ridge or an edge that the target has just crossed.
    private float RiseOverCrest(Vector3 target, Vector3 eye, float delta)
    {
        var feet = target.Y - Knees;
        var ground = Current.Physics.Cast(new(target, Vector3.Down), MostRiseOverRoof, space.Obstacles, out var floor)
            ? floor.Point.Y
            : float.MinValue;
        if (ground == float.MinValue && PassedHeight > feet + MostRiseOverRoof)
            PassedHeight = feet; // after a long fall the edge above is no crest any more, only a wall
        PassedHeight = MathF.Max(ground, Math.Clamp(PassedHeight - Forgetting * delta, feet, feet + MostRiseOverRoof));
        var from = PassedHeight + LowTop;
        var height = eye.Y;
        for (var i = 3; i <= CrestPlaces; i++)
        {
            var share = (float)i / CrestPlaces;
            var at = Vector3.Lerp(target, eye, share) with { Y = from };
            if (
                !Current.Physics.Cast(new(at, Vector3.Down), from - feet, space.Obstacles, out var top)
                || top.Normal.Y < Level
                || top.Point.Y < ground + Behind
            )
                continue;
            height = MathF.Max(height, target.Y + (top.Point.Y - target.Y) / (share - 0.5f / CrestPlaces) + AboveCrest);
        }
        if (
            height > from
            && Current.Physics.Cast(new(eye with { Y = from }, Vector3.Up), height - from + space.Radius, space.Obstacles, out var ceiling)
        )
            height = MathF.Max(eye.Y, ceiling.Point.Y - space.Radius);
        return MathF.Min(height - eye.Y, MostRiseOverRoof);
    }
}
