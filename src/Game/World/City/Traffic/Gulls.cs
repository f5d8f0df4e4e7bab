using Art.City;

namespace Korrin.World;

/// Flocks that circle over shore and roofs. They beat their wings a few times, then glide.
public sealed class Gulls
{
    private const float Beat = 11;
    private const float Rest = 0.9f; // radians a second
    private const float Reach = 0.45f; // of a wing, up and down

    private readonly (Fleet.Course Course, SceneryMover Picture)[] _all =
    [
        .. Fleet.Gulls.Select(course => (course, new SceneryMover { Thing = course.Thing.Name, Size = course.Size })),
    ];

    public IEnumerable<SceneryMover> All => _all.Select(gull => gull.Picture);

    public void Fly(double now)
    {
        foreach (var (course, picture) in _all)
        {
            var (at, heading) = course.At(now);
            var phase = (float)(now % 3600) + course.Start * 40;
            var effort = Math.Clamp(MathF.Sin(phase * Rest) * 3, 0, 1);
            picture.Pose = new() { Trunk = new(MathF.Sin(phase * Beat) * Reach * effort, 0, 0, 0) };
            picture.MoveTo(at + Vector3.UnitY * MathF.Sin(phase * 0.4f) * 1.5f, heading);
        }
    }
}
