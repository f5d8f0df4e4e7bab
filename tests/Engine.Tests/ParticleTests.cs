using Engine.Rendering;

namespace Engine.Tests;

public class ParticleTests
{
    /// Effects come out of pools: switched on first, then put where they are needed.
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
            thing.Transform.Position = new(place, 0, 0);
            engine.Update(2);
            Assert.Equal(20, burst.Particles.Length);
            foreach (var particle in burst.Particles)
                Assert.InRange(particle.Position.X, place - 2, place + 2);
            thing.IsActive = false;
        }
    }
}
