/*
 * Checks which boxes and spheres a Sight calls hidden behind SceneryCovers, the ground plans with
 * a low and a high edge. The tests build a Sight from covers, give it a view with Look, and then
 * ask Hides or read Around; the answers belong to the view of the last Look. Small scenes with
 * known answers come first. A random town then compares the answers with rays that are walked step
 * by step through the covers.
 */
using Engine.Rendering;

namespace Engine.Tests;

public class SightTests
{
    /// <summary>
    /// Corners are x and z on the ground. Holds relies on this turning order, in which the inside
    /// gives a negative cross product, so every plan here keeps it.
    /// </summary>
    private static readonly Vector2[] Plan = [new(-10, 20), new(-10, 30), new(10, 30), new(10, 20)];
    private static readonly SceneryCover House = new(Plan, 0, 8);

    private static DrawView From(Vector3 eye, Vector3 way, float rise = 0) =>
        DrawView.Perspective(Place.Facing(eye, way), 50, 16 / 9f, 0.1f, 1000, rise);

    /// <summary>
    /// Each box reaches 2 metres to all sides of its middle. At (0, 24, 60) the line from the eye
    /// at height 2 is 13 metres up over the back wall at z 30, above the roof at 8. At (40, 5, 60)
    /// it is already at x 13 by the front wall, which ends at 10. The box at z 21 begins at 19, a
    /// metre before the wall.
    /// </summary>
    [Theory]
    [InlineData(0, 5, 60, true)] // behind it
    [InlineData(0, 24, 60, false)] // rises above it
    [InlineData(40, 5, 60, false)] // beside it
    [InlineData(0, 5, 15, false)] // before it
    [InlineData(0, 5, 21, false)] // a sign on its wall
    public void A_house_hides_what_stands_behind_it(float x, float y, float z, bool isHidden)
    {
        var sight = new Sight([House]);
        sight.Look(From(new(0, 2, 0), Vector3.UnitZ));
        var middle = new Vector3(x, y, z);
        Assert.Equal(isHidden, sight.Hides(new Bounds(middle - new Vector3(2), middle + new Vector3(2))));
        Assert.Equal(isHidden, sight.Hides(middle, 2));
    }

    [Fact]
    public void What_thins_out_before_the_hero_hides_nothing_there()
    {
        var sight = new Sight([House]);
        // The point in sight lies within the plan of the house, straight ahead. The line to (0, 2,
        // 60) runs through it, while the line to (21, 2, 60) meets the front wall 7 metres to the
        // side and stays blocked.
        sight.Look(From(new(0, 2, 0), Vector3.UnitZ) with { InSight = new(0, 2, 22, 0.5f) });
        Assert.False(sight.Hides(new Vector3(0, 2, 60), 1));
        Assert.True(sight.Hides(new Vector3(21, 2, 60), 1));
    }

    [Theory]
    [InlineData(10, false)] // wall to wall with it
    [InlineData(14, true)]
    public void From_within_a_house_the_one_next_door_hides_nothing(float x, bool isHidden)
    {
        // The eye stands inside House, whose wall is at x 10. A neighbour from 10 on shares that
        // wall and must not hide; one from 14 on leaves a gap of 4 metres and does. The first case
        // also shows that House hides nothing from an eye within it.
        var sight = new Sight([new([new(x, 20), new(x, 30), new(x + 9, 30), new(x + 9, 20)], 0, 8), House]);
        sight.Look(From(new(0, 2, 25), Vector3.UnitX));
        Assert.Equal(isHidden, sight.Hides(new Vector3(60, 2, 25), 1));
    }

    /// The stairs rise away from the eye, from the ground to 5 metres.
    [Theory]
    [InlineData(2, 28, true)]
    [InlineData(3, 22, false)]
    [InlineData(2, 10, false)]
    public void Only_an_eye_below_the_steps_is_in_the_stairs(float y, float z, bool isIn)
    {
        // The steps are at 0 where z is 20 and at 5 where z is 30, half a metre up for each metre.
        // At z 28 they are 4 high, so an eye at 2 is under them; at z 22 they are 1 high and an
        // eye at 3 is above. At z 10 the eye is outside the plan.
        SceneryCover stairs = new([new(10, 30), new(10, 20), new(-10, 20), new(-10, 30)], 0, 5) { Fall = new(0, -0.5f) };
        var sight = new Sight([stairs]);
        sight.Look(From(new(0, y, z), Vector3.UnitX));
        Assert.Equal(isIn ? stairs : null, sight.Around);
    }

    /// Many houses, seen from random places. Gaps smaller than a point of the coarse picture may be missed.
    [Fact]
    public void Nothing_in_view_is_called_hidden()
    {
        // The fixed seed makes a failure repeatable.
        var random = new Random(3);
        float Between(float low, float high) => low + random.NextSingle() * (high - low);
        var covers = Enumerable
            .Range(0, 60)
            .Select(_ =>
            {
                var middle = new Vector2(Between(-150, 150), Between(-150, 150));
                var turn = Between(0, 6);
                var width = Between(8, 30);
                var depth = Between(8, 30);
                Vector2 x = new Vector2(MathF.Cos(turn), MathF.Sin(turn)) * width / 2;
                Vector2 y = new Vector2(-MathF.Sin(turn), MathF.Cos(turn)) * depth / 2;
                // Same turning order as Plan, whatever the turn, because x and y are rotated
                // together.
                return new SceneryCover([middle - x - y, middle - x + y, middle + x + y, middle + x - y], 0, Between(10, 60));
            })
            .ToArray();
        var sight = new Sight(covers);
        var hidden = 0;
        for (var look = 0; look < 40; look++)
        {
            var eye = new Vector3(Between(-150, 150), Between(1, 50), Between(-150, 150));
            var view = From(eye, new(Between(-1, 1), Between(-0.5f, 0.3f), Between(-1, 1)), Between(-0.2f, 0.2f));
            var frustum = new Frustum(view.ViewProjection);
            sight.Look(view);
            for (var i = 0; i < 200; i++)
            {
                var low = new Vector3(Between(-200, 200), 0, Between(-200, 200));
                var box = new Bounds(low, low + new Vector3(Between(1, 20), Between(1, 20), Between(1, 20)));
                // A box outside the view says nothing about covers, so it is neither checked nor
                // counted.
                if (!frustum.Touches(box) || !sight.Hides(box))
                    continue;
                hidden++;
                // The three bits of the number choose the sides: corner 5 is Max.X, Min.Y, Max.Z.
                // Each corner may be blocked by a different cover.
                for (var corner = 0; corner < 8; corner++)
                {
                    var to = new Vector3(
                        (corner & 1) == 0 ? box.Min.X : box.Max.X,
                        (corner & 2) == 0 ? box.Min.Y : box.Max.Y,
                        (corner & 4) == 0 ? box.Min.Z : box.Max.Z
                    );
                    // Corners beyond the edge of the picture may be uncovered, as the box is
                    // hidden just for what the view shows.
                    if (frustum.Touches(to, 0))
                        Assert.Contains(
                            covers,
                            cover => Enumerable.Range(0, 2000).Any(step => Holds(cover, eye, Vector3.Lerp(eye, to, step / 2000f)))
                        );
                }
            }
        }
        // Without this a Sight that hides nothing would pass.
        Assert.True(hidden > 500, $"Only {hidden} boxes were hidden.");
    }

    private static bool Holds(SceneryCover cover, Vector3 eye, Vector3 p)
    {
        // The tolerance grows with distance, as a point of the picture covers more there: 0.3
        // metres at 100.
        var slack = Vector3.Distance(eye, p) * 0.003f;
        var isInside = p.Y > cover.Low - slack && p.Y < cover.High + slack;
        for (var i = 0; i < 4; i++)
        {
            Vector2 a = cover.Corners[i];
            Vector2 b = cover.Corners[(i + 1) % 4];
            Vector2 at = new(p.X, p.Z);
            // The cross product is the distance from the edge times the edge's length, so the
            // slack is multiplied by that length too. One edge with the point outside is enough to
            // fail.
            isInside &= (b.X - a.X) * (at.Y - a.Y) - (b.Y - a.Y) * (at.X - a.X) < slack * Vector2.Distance(a, b);
        }
        return isInside;
    }
}
