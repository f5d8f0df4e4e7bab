/*
 * Poses bodies with the clips of the motion books and judges the numbers that come out. In the
 * first two tests the books and a manner make a library, the library finds a clip by name, and the
 * clip's motion is fitted to a skeleton and writes a pose for one moment. The third test goes
 * through the engine instead: an animator plays a graph on a dressed figure while the body is
 * pushed along, and the toes are watched.
 */
using Art.Cast;
using Xunit;

namespace Korrin.Tests;

/// All clips of all motion books, on a small and on a large body.
public sealed class CastClipTests : EngineTest
{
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
                    // Takes 21 moments, both ends included, so step 7 is reported as 35 %.
                    for (var step = 0; step <= 20; step++)
                    {
                        motion.Write(pose, clip.Length * step / 20);
                        // The squared length becomes NaN or infinite as soon as one of the
                        // components does, so one check covers them all.
                        foreach (var turn in pose.Turns)
                            Assert.True(float.IsFinite(turn.LengthSquared()), $"{name} breaks at {step * 5} %.");
                        // The limit grows with the scale of the body, so that the same rule fits
                        // small and large ones.
                        Assert.True(pose.Positions[0].Length() < 4 * body.Joints.Scale, $"{name} leaves its spot at {step * 5} %.");
                    }
                }
            }
        }
    }

    [Fact]
    public void Everybodys_blows_end_in_the_guard_of_whoever_strikes()
    {
        var body = BodySkeleton.Of(new Zidavo().Build);
        var books = Assets.All<MotionBook>();
        Assert.NotEqual(EndOfPunch(""), EndOfPunch("Ruvizuri"));
        Assert.Equal(EndOfPunch(""), EndOfPunch("Figg"));

        Quaternion[] EndOfPunch(string manner)
        {
            var pose = new Pose(body.Bones.Count);
            var clip = new MotionLibrary(books, manner).Find("PunchLeft")!;
            // Written at the full length of the clip, so the pose is the last moment of the punch.
            // The asserts above compare these arrays turn by turn.
            clip.Motion!.Fit(body).Write(pose, clip.Length);
            return [.. pose.Turns];
        }
    }

    /// Runs at the game's speed, and checks the place of the foot on the ground.
    [Theory]
    [InlineData("Cast/Heroes/Zidavo", "Heroes/Zidavo", 1, 6)]
    [InlineData("Cast/Heroes/Zidavo", "Heroes/Zidavo", 0.5f, 1.5f)]
    [InlineData("Cast/Heroes/Zidavo", "Heroes/Zidavo", 2, 9)]
    [InlineData("Cast/Heroes/Vezi", "Heroes/Vezi", 1, 4.8f)]
    [InlineData("Clerk", "Enemies/SmallPrint", 1, 4.2f)]
    [InlineData("Pim", "Citizen", 0, 1.2f)]
    public void Feet_do_not_slide(string who, string graph, float ahead, float speed)
    {
        var body = new SceneObject("Body");
        var animator = body.Add(
            new Animator { Graph = Assets.Load<AnimatorGraph>($"Animation/{graph}"), Culling = AnimatorCulling.Nothing }
        );
        var figure = body.Add(new Figure { Costume = Assets.Load<Costume>(who) });
        animator.Set("MoveForward", ahead);
        // This row passes 0 for MoveForward, so the walk is started by a trigger.
        if (graph == "Citizen")
            animator.Fire("Walk");
        var slides = 0f;
        var steps = 0;
        var before = new Vector3[2];
        for (var frame = 0; frame < 180; frame++)
        {
            // The body is moved from outside, 0.1 metres an update at a speed of 6. A foot on the
            // ground stays in place only if the clip carries it back by as much.
            body.Transform.Position += Vector3.Forward * speed / 60;
            Host.Update();
            var slowest = float.MaxValue;
            for (var side = Side.Right; side <= Side.Left; side++)
            {
                var ball = figure.Bone(Bone.RightToes.On(side))!.Position;
                // A foot counts as down if it is low for the size of the body and its height
                // changed by less than 4 millimetres since the last update.
                var isDown = ball.Y < 0.06f * figure.Costume.Skeleton.Joints.Scale && MathF.Abs(ball.Y - before[(int)side].Y) < 0.004f;
                // The slower foot is the one that stands, as the other may swing by just above the
                // ground. Times 60 turns metres an update into metres a second.
                if (isDown)
                    slowest = MathF.Min(slowest, Vector3.Distance(ball, before[(int)side]) * 60);
                before[(int)side] = ball;
            }
            // The first second is left out: the places before the first update are zeros, and the
            // gait has time to settle.
            if (frame > 60 && slowest < float.MaxValue)
            {
                slides = slides + slowest;
                steps = steps + 1;
            }
        }
        // Must come before the division below, which needs at least one step to mean anything.
        Assert.InRange(steps, 5, 120);
        // The allowed slide is 15 % of the speed but at least 0.3: at 6 it is 0.9, at 1.5 the
        // floor of 0.3 applies.
        Assert.InRange(slides / steps, 0, MathF.Max(0.3f, 0.15f * speed));
    }
}
