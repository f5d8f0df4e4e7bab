using Korrin.ProvingGround;

namespace Korrin.Tests.Units;

/// The camera looks along z from behind the hero.
public sealed class InteractiveTargetTests : IDisposable
{
    private readonly EngineHost _engine = new(new() { IsVirtual = true, Files = new FolderFiles(Lab.AssetsFolder) });
    private readonly Lab _lab;
    private readonly IUnit _hero;
    private readonly InteractiveTargetProvider _provider;

    public InteractiveTargetTests()
    {
        Course.Build();
        _lab = new();
        _hero = _lab.MakeHero("WizardMain", new(0, 0, -60));
        _lab.Camera.MainCamera.Transform.Place = Place.Facing(new(0, 1.5f, -65), Vector3.Forward);
        _provider = new(new InteractiveTargetSearchConfig { EnvironmentLayerMask = Layers.Of("Environment") }, _lab.Camera);
    }

    public void Dispose() => _engine.Dispose();

    [Fact]
    public void The_nearest_to_the_line_of_sight_is_chosen_and_kept_until_another_is_clearly_better()
    {
        var near = _lab.MakeEnemy("Clerk", new(1.2f, 0, -52));
        var other = _lab.MakeEnemy("Clerk", new(-2, 0, -54));
        _engine.Update();
        _provider.SearchForTarget(_hero.Body);
        Assert.Same(near, _provider.CurrentTarget.Target.UnitTarget);

        other.Body.Transform.Position = new(-1, 0, -54);
        _provider.SearchForTarget(_hero.Body);
        Assert.Same(near, _provider.CurrentTarget.Target.UnitTarget);
        other.Body.Transform.Position = new(-0.1f, 0, -54);
        _provider.LockCurrentTarget();
        _provider.SearchForTarget(_hero.Body);
        Assert.Same(near, _provider.CurrentTarget.Target.UnitTarget);
        _provider.ClearCurrentTarget();
        _provider.SearchForTarget(_hero.Body);
        Assert.Same(other, _provider.CurrentTarget.Target.UnitTarget);

        Course.AddBox("Wall", new(0, 2, -57), new(10, 4, 0.5f), "Environment");
        _provider.SearchForTarget(_hero.Body);
        Assert.False(_provider.HasTarget);
    }
}
