using Korrin.ProvingGround;
using Korrin.World;

namespace Korrin.Playthroughs.Units;

/// Houses on the hills: one storey stands out over the other, and between them is a joint that is no roof. The eaves stand out over all.
public sealed class HouseFronts : IDisposable
{
    private readonly EngineHost _engine = new(new() { IsVirtual = true, Files = new FolderFiles(Lab.AssetsFolder) });
    private readonly Lab _lab;

    public HouseFronts()
    {
        new SceneObject("City").Add(new CityScene());
        _lab = new();
    }

    public void Dispose() => _engine.Dispose();

    [Theory]
    [InlineData("Zidavo", -293.48f, 4.6f, 341.45f, 165)]
    [InlineData("HackerGirl", -315.1f, 8.6f, 336.14f, -17)]
    [InlineData("Zidavo", -320.95f, 6, 375.27f, 56)]
    [InlineData("Ruvizuri", -310.06f, 4.6f, 374.34f, -36)]
    [InlineData("Zidavo", -371.8f, 14.5f, 346.3f, 140)]
    public void Whoever_runs_up_gets_past_joints_and_eaves(string id, float x, float y, float z, float heading)
    {
        var way = Vector3.Forward.Turned(heading);
        _lab.Camera.Look(way);
        var hero = _lab.MakeHero(id, new(x, y, z));
        hero.Body.Forward = way;
        var top = y;
        for (var i = 0; i < 180; i++)
        {
            _lab.Drive(hero, new(0, 1));
            _engine.Update();
            top = MathF.Max(top, hero.Body.Position.Y);
        }
        Assert.True(top > y + 8, $"It rose from {y} to {top:0.0} m and is now at {hero.Body.Position}.");
    }

    /// The roof there is steeper than any that he stands on.
    [Theory]
    [InlineData("Zidavo", -441.3f, 0.9f, 447.1f, 165)]
    [InlineData("HackerGirl", -280.3f, 2.8f, 267.5f, 113)]
    [InlineData("Ruvizuri", -404, 0.8f, 157.7f, -3)]
    public void Whoever_runs_up_to_the_tip_of_a_gable_gets_over_it(string id, float x, float y, float z, float heading)
    {
        var way = Vector3.Forward.Turned(heading);
        _lab.Camera.Look(way);
        var hero = _lab.MakeHero(id, new(x, y, z));
        hero.Body.Forward = way;
        for (var i = 0; i < 180; i++)
        {
            _lab.Drive(hero, new(0, 1));
            _engine.Update();
        }
        var off = hero.Body.Position - new Vector3(x, y, z);
        Assert.True(Vector3.Dot(off, way) > 8, $"It has come {off:0.0} m.");
    }
}
