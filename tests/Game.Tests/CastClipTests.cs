using Art.Cast;
using Xunit;

namespace Korrin.Tests;

/// All clips of all motion books, on a small and on a large body.
public sealed class CastClipTests : IDisposable
{
    private readonly EngineHost _engine = new(new() { IsVirtual = true, Files = new FolderFiles(Path.Combine(DocumentTests.ProjectFolder(), "assets")) });

    public void Dispose() => _engine.Dispose();

    [Fact]
    public void Every_clip_bends_every_body_without_breaking_it()
    {
        var books = Assets.All<MotionBook>();
        BodySkeleton[] bodies = [BodySkeleton.Of(new WizardBoy().Build), BodySkeleton.Of(new Vezi().Build)];
        foreach (var manner in books.Select(book => book.Manner).Distinct())
        {
            var library = new MotionLibrary(books, manner);
            foreach (var name in library.Names)
            {
                var clip = library.Find(name)!;
                Assert.True(clip.Length > 0, $"{name} has no length.");
                foreach (var body in bodies)
                {
                    var motion = clip.Motion!.Fit(body);
                    var pose = new Pose(body.Bones.Count);
                    for (var step = 0; step <= 20; step++)
                    {
                        motion.Write(pose, clip.Length * step / 20);
                        foreach (var turn in pose.Turns) Assert.True(float.IsFinite(turn.LengthSquared()), $"{name} breaks at {step * 5} %.");
                        Assert.True(pose.Positions[0].Length() < 4 * body.Joints.Scale, $"{name} leaves its spot at {step * 5} %.");
                    }
                }
            }
        }
    }
}
