using Art.City;

namespace Korrin.World;

/// Flocks of gulls that circle over the shore and the roofs. They beat their wings a few times and then glide.
public sealed class Gulls
{
    /// Radians a second: one beat of the wings, and one change between beating and gliding, each take a whole turn.
    private const float Beat = 11;
    private const float Rest = 0.9f;
    private const float Reach = 0.45f; // how far a wing beats up and down

    /// Metres from the camera beyond which gulls are tiny and are moved only once in up to this many updates.
    private const float Near = 150;
    private const int Pause = 8;

    private readonly (Fleet.Course Course, SceneryMover Picture)[] _all =
    [
        .. Fleet.Gulls.Select(course => (course, new SceneryMover { Thing = course.Thing.Name, Size = course.Size })),
    ];

    /// For each gull the number of updates until it is moved again.
    private readonly int[] _pauses = new int[Fleet.Gulls.Count];

    public IEnumerable<SceneryMover> All => _all.Select(gull => gull.Picture);

    public void Fly(double now, float delta, Vector3 eye)
    {
        for (var i = 0; i < _all.Length; i++)
        {
            if (--_pauses[i] > 0)
                continue;
            var (course, picture) = _all[i];
            var pause = _pauses[i] = Vector3.DistanceSquared(picture.Position, eye) < Near * Near || delta == 0 ? 1 : Pause - i % 3;
            var then = now + delta * (pause - 1);
            var (at, heading) = course.At(then);
            var phase = (float)(then % 3600) + course.Start * 40;
            var effort = Math.Clamp(MathF.Sin(phase * Rest) * 3, 0, 1);
            picture.Pose = new() { Trunk = new(MathF.Sin(phase * Beat) * Reach * effort, 0, 0, 0) };
            picture.MoveTo(at + Vector3.UnitY * MathF.Sin(phase * 0.4f) * 1.5f, heading, pause);
        }
    }
}
