/*
 * Checks when a particle effect gives its burst and which picture of a sheet a particle shows.
 * Each test makes its own engine before its effect; the first goes through updates, while the
 * second asks LookOf directly with a particle made by hand.
 */
using Engine.Rendering;

namespace Engine.Tests;

public class ParticleTests
{
    /// Effects come from pools: they are switched on first, and then moved to their place.
    [Fact]
    public void A_burst_comes_where_its_object_is_put()
    {
        using var engine = new TestEngine();
        var thing = new SceneObject("Splash") { IsActive = false };
        var burst = thing.Add(
            new ParticleEffect
            {
                Settings = new()
                {
                    Burst = 20,
                    Rate = 0,
                    Lifetime = new(1, 1),
                    Speed = new(0, 0),
                },
            }
        );
        for (var place = 10; place <= 20; place += 10)
        {
            thing.IsActive = true;
            // The burst must wait for this move, although the effect is already on. The second
            // round also shows that no particles stay from the first: they would add to the 20 or
            // lie 10 m off.
            thing.Transform.Position = new(place, 0, 0);
            engine.Update(2);
            Assert.Equal(20, burst.Particles.Length);
            foreach (var particle in burst.Particles)
                Assert.InRange(particle.Position.X, place - 2, place + 2);
            thing.IsActive = false;
        }
    }

    /// Two rows of four pictures; the first is at the upper left.
    [Theory]
    [InlineData(0.5f, 1, null, 0, 0, 0)]
    [InlineData(0.5f, 2, null, 0, 0, 0.5f)]
    [InlineData(0.3f, 1, 1, 0, 0.25f, 0)]
    [InlineData(0.9f, 0, null, 13, 0.25f, 0)]
    public void A_sheet_shows_the_picture_of_an_age(float life, float rounds, int? row, int first, float left, float bottom)
    {
        using var engine = new TestEngine();
        var sheet = new SceneObject("Sheet").Add(
            new ParticleEffect
            {
                Settings = new()
                {
                    Columns = 4,
                    Rows = 2,
                    Row = row,
                    Rounds = rounds,
                },
            }
        );
        // Of eight pictures, life 0.5 in one round gives number 4, the first of the lower row; two
        // rounds end at 1 and start over at 0. Without rounds, first 13 gives 13 % 8 = 5.
        var particle = new Particle(default, default, Vector3.One, 0, Color.White, 1, life, 0);
        Assert.Equal(new(left, bottom), sheet.LookOf(particle, (uint)first).Picture.Min);
    }
}
