/*
 * Moves pedestrians through simulated time without a running game, and checks where they end up
 * and how their feet meet the ground. Live advances one person in sixtieths of a second under an
 * unchanging commotion and returns the new time. A test that goes on with the same person must
 * hand that time to the next call, or his clock would jump back.
 */
using Art.City;
using Korrin.World;

namespace Korrin.Tests;

public class CityCrowdTests
{
    private const float Step = 1 / 60f;
    private const float Leg = 0.92f;
    private const float Thigh = 0.42f;
    private const float Shin = 0.5f; // seconds, metres

    private static readonly Commotion Nothing = new(default, false, false, double.MinValue, false);

    [Fact]
    public void Whoever_walks_runs_from_a_fight_and_strolls_on_when_it_is_over()
    {
        var walker = new Pedestrian(new(People.Strider, Vector3.Zero, 0, Pastime.Walk) { Way = 40 });
        var now = Live(walker, 0, 15, Nothing);
        Assert.InRange(walker.Position.Z, 10, 25);

        // The fight is 6 metres further along his way, so fleeing means going back: from at least
        // 10 he must return to where he began.
        var fight = walker.Position + Vector3.Forward * 6;
        now = Live(walker, now, 8, new(fight, true, true, double.MinValue, false));
        Assert.InRange(walker.Position.Z, 0, 1);

        now = Live(walker, now, 5, new(fight, true, false, now, false)); // stands and claps
        Assert.InRange(walker.Position.Z, 0, 1);
        Live(walker, now, 12, Nothing);
        Assert.InRange(walker.Position.Z, 5, 20);
        Assert.InRange(walker.Position.X, -1, 1);
    }

    [Theory]
    [InlineData(false, 0.7f, 1.2f)]
    [InlineData(true, 1.6f, 2)]
    public void Nobody_stands_in_the_way_of_a_hero_nor_of_his_blows(bool isFight, float nearest, float farthest)
    {
        var idler = new Pedestrian(new(People.Idler, Vector3.Zero, 0, Pastime.Stand));
        var seen = new List<SceneryMover>();
        // The hero is put only 0.22 metres from the idler, so the idler has to step aside to pass,
        // and further if there is a fight.
        Live(idler, 0, 1, new(new(0.2f, 0, 0.1f), true, isFight, double.MinValue, false));
        idler.Show(seen);
        Assert.InRange(Vector3.Distance(seen[0].Position, new(0.2f, 0, 0.1f)), nearest, farthest);
    }

    [Fact]
    public void Feet_stay_where_they_touch_the_ground()
    {
        for (var metres = 0.02f; metres < 0.6f; metres += 0.02f)
        {
            // Foot adds the metres walked to the reach of the leg, so a planted foot keeps its X:
            // 2 centimetres more of walking must be met by 2 centimetres less of reach.
            var before = Foot(Poses.Walk(metres), metres);
            var after = Foot(Poses.Walk(metres + 0.02f), metres + 0.02f);
            Assert.InRange(after.X - before.X, -0.004f, 0.004f);
            Assert.InRange(after.Y, -0.005f, 0.005f);
        }

        // The place of the left foot: ahead and up.
        static Vector2 Foot(SceneryPose pose, float metres)
        {
            var thigh = pose.Legs.X;
            var knee = pose.Legs.Y;
            // Thigh and shin are added up from the hip, the knee bending the shin back. With a
            // straight upright leg and no drop of the trunk the height is 0.92 - 0.42 - 0.5 = 0.
            return new(
                metres + Thigh * MathF.Sin(thigh) + Shin * MathF.Sin(thigh - knee),
                Leg - pose.Trunk.Y - Thigh * MathF.Cos(thigh) - Shin * MathF.Cos(thigh - knee)
            );
        }
    }

    private static double Live(Pedestrian person, double now, float seconds, Commotion commotion)
    {
        for (var end = now + seconds; now < end; now += Step)
            person.Live(Step, now, commotion);
        return now;
    }
}
