/*
 * Plays an animator state twice and checks that its timed behaviour raises one cue per visit, even
 * though the clip loops. The graph, the clip and a skeleton of one bone are built by hand, and Run
 * moves the host on frame by frame.
 */
namespace Core.Tests;

public sealed class StateBehaviourTests
{
    [Fact]
    public void A_cue_comes_once_in_each_visit_of_a_state()
    {
        using var host = new EngineHost(new() { IsVirtual = true });
        var skeleton = new Skeleton(new SkeletonBone("Hips", -1, Place.At(new(0, 1, 0))));
        var body = new SceneObject("Body");
        skeleton.Build(body.Transform);
        // The cue is one string here but arrives split, with "PlaySFX" as Name and "Yawn" as Text.
        AnimatorTimedStateMachineBehaviour yawn = new() { TriggerTime = 0.5f, Cue = "PlaySFX Yawn" };
        AnimatorGraph graph = new()
        {
            Layers =
            [
                new()
                {
                    Name = "Body",
                    States =
                    [
                        new() { Name = "Idle" },
                        new()
                        {
                            Name = "Stretch",
                            Clips = [new("Stretch")],
                            Behaviours = [yawn],
                        },
                    ],
                },
            ],
        };
        // The clip lasts one second and loops, so a single visit passes the trigger time several
        // times.
        var clips = new ClipSet
        {
            {
                "Stretch",
                new() { Length = 1, Loops = true }
            },
        };
        var animator = body.Add(
            new Animator
            {
                Graph = graph,
                Clips = clips,
                Skeleton = skeleton,
            }
        );
        var heard = new List<string>();
        animator.Cued += cue => heard.Add($"{cue.Name} {cue.Text}");
        for (var visit = 1; visit <= 2; visit++)
        {
            animator.Play("Stretch", 0);
            // 0.4 seconds is just short of the trigger at 0.5. The two seconds after it cover more
            // than one loop and may add only one cue.
            Run(0.4f);
            Assert.Equal(visit - 1, heard.Count);
            Run(2);
            Assert.Equal(visit, heard.Count);
            // Going to Idle ends the visit; without it the second Play would not clearly be a new
            // one.
            animator.Play("Idle", 0);
            Run(0.1f);
        }
        Assert.Equal("PlaySFX Yawn", heard[0]);

        void Run(float seconds)
        {
            for (var frame = 0; frame < seconds * 60; frame++)
                host.Update();
        }
    }
}
