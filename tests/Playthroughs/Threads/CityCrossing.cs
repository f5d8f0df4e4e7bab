using Art.City;
using Korrin.ProvingGround;
using Korrin.World;

namespace Korrin.Playthroughs.Threads;

/// A hero swings through the whole city, between low houses and towers, along the shore and up to the hills.
public sealed class CityCrossing : IDisposable
{
    /// The height in metres of a place in the street, between kerb and roofs.
    private const float StreetHeight = 2;
    private const float UpInTheAir = 3;

    /// Routes along the streets of the city's plan.
    private static readonly Dictionary<string, Vector3[]> Ways = new()
    {
        ["Long Avenue"] = [At(106, -250), At(106, 0), At(106, 250), At(106, 500)],
        ["From end to end"] = [At(-480, 4), At(-92, 4), At(208, 4), At(480, 4)],
    };

    private readonly EngineHost _engine = new(new() { IsVirtual = true, Files = new FolderFiles(Lab.AssetsFolder) });
    private readonly Lab _lab;

    public CityCrossing()
    {
        new SceneObject("City").Add(new CityScene());
        _lab = new() { TeachesFighting = true };
    }

    public void Dispose() => _engine.Dispose();

    [Theory]
    [InlineData("Long Avenue")]
    [InlineData("From end to end")]
    public void Holding_the_button_is_enough_and_knowing_when_to_let_go_is_twice_as_fast(string way)
    {
        var (beginner, touches) = Cross(Ways[way], isExpert: false);
        var (expert, _) = Cross(Ways[way], isExpert: true);

        Assert.Equal(0, touches);
        Assert.InRange(beginner, 25, 50);
        Assert.True(expert <= beginner * 0.55f, $"{expert:0.0} s are not half of {beginner:0.0} s.");
    }

    /// Returns the seconds that it took, and how often the hero touched the street after the first jump.
    private (float Seconds, int Touches) Cross(Vector3[] way, bool isExpert)
    {
        var hero = _lab.MakeHero("Zidavo", way[0] + Vector3.Up * 0.5f);
        var pilot = new ThreadPilot(_lab, hero, isExpert, way[1..]);
        var start = Clock.Now;
        var touches = 0;
        var hasLeft = false;
        var wasDown = true;
        while (!pilot.IsThere)
        {
            pilot.Steer();
            _engine.Update();
            hasLeft |= hero.Body.Position.Y > UpInTheAir;
            var isDown = hero.State.IsOnGround && hero.Body.Position.Y < StreetHeight;
            if (hasLeft && isDown && !wasDown)
                touches++;
            wasDown = isDown;
            Assert.True(
                Clock.Now - start < 90,
                $"It got no further than {hero.Body.Position}: {hero.Movement.CurrentMoveTactic}, {hero.State.Attributes}"
            );
        }
        hero.Body.Destroy();
        _engine.Update();
        return ((float)(Clock.Now - start), touches);
    }

    private static Vector3 At(float along, float outwards) => Plan.ToWorld(along, outwards).OnGround;
}
