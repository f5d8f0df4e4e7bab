using static Engine.Cameras.ViewSpace;

namespace Engine.Cameras;

/// Keeps the camera away from a wall at its side.
internal sealed class WallSlide(ViewSpace space)
{
    /// Metres that the camera keeps from a wall at its side. Any nearer, the wall fills half of the picture.
    private const float WallGap = 1.2f;
    private const float SlideSeconds = 0.3f;

    public ViewRule Rule { get; } = new("off a wall at its side");

    /// The camera slides and does not turn, so that a player who runs along the wall keeps the direction.
    public Vector3 OffWall(Vector3 target, Vector3 eye, Vector3 right, float share, float delta)
    {
        var slide = (Lack(-right) - Lack(right)) * share;
        var beside = Vector3.Dot(eye - target, right);
        var most = Vector3.Dot(eye - target, right.Turned(90)) * MostAside;
        slide = slide > 0 ? Math.Clamp(slide, 0, MathF.Max(most - beside, 0)) : Math.Clamp(slide, MathF.Min(-most - beside, 0), 0);
        if (slide != 0 && !space.IsFree(target, eye + right * slide))
            slide = 0;
        Rule.Follow(slide, SlideSeconds, delta);
        return eye + right * Rule.Value;

        float Lack(Vector3 way) =>
            space.CastFromWithin(new(eye, way), WallGap, space.Obstacles, out var wall) && MathF.Abs(wall.Normal.Y) < Level
                ? (WallGap - wall.Distance) * MathF.Abs(Vector3.Dot(wall.Normal, way))
                : 0;
    }
}
