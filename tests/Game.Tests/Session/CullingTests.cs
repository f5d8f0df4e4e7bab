using Korrin.Tests.Start;

namespace Korrin.Tests.Session;

public sealed class CullingTests
{
    [Fact]
    public void A_lantern_burns_when_somebody_is_near_and_comes_along_when_it_is_carried()
    {
        using var game = new RunningGame().UntilPlay();
        var eye = game.Services.Get<ICameraManager>().MainCamera!.Transform.Position;
        var near = Hang(20);
        var far = Hang(400);
        game.Update(10);
        Assert.Equal((true, false), (near.IsOn, far.IsOn));

        far.Transform.Parent!.Position = eye + Vector3.Forward * 10;
        game.Update(60 * 4); // all that moves is looked at within three seconds
        Assert.True(far.IsOn);
        Assert.NoErrors(game.Errors);

        Light Hang(float distance)
        {
            var lantern = new SceneObject("Lantern") { IsActive = false };
            lantern.Transform.Position = eye + Vector3.Forward * distance;
            var light = new SceneObject("Light").Add(new Light());
            light.Transform.AttachTo(lantern.Transform, Place.Origin);
            lantern.Add(new CustomCullingGroupLight { Light = light, IsDynamic = true });
            var hung = lantern.Copy(null, game.Services);
            hung.IsActive = true;
            return hung.Transform.Child(0).Get<Light>();
        }
    }

    [Fact]
    public void A_fixed_prop_is_judged_from_where_it_starts_not_from_where_it_was_constructed()
    {
        using var game = new RunningGame().UntilPlay();
        var eye = game.Services.Get<ICameraManager>().MainCamera!.Transform.Position;
        var lamp = new SceneObject("Lamp") { IsActive = false };
        lamp.Transform.Position = eye + Vector3.Forward * 400;
        lamp.Add(new CustomCullingGroupLight { Light = lamp.Add(new Light()) });
        var hung = lamp.Copy(null, game.Services);
        hung.Transform.Position = eye + Vector3.Forward * 10;
        hung.IsActive = true;
        game.Update(10);
        Assert.True(hung.Get<Light>().IsOn);
    }

    [Fact]
    public void A_barrel_that_was_dropped_far_away_lies_still_until_somebody_is_back()
    {
        using var game = new RunningGame().UntilPlay();
        var eye = game.Services.Get<ICameraManager>().MainCamera!.Transform.Position;
        var barrel = Assets.Load<SceneObject>("World/Barrel").Copy(null, game.Services);
        barrel.Transform.Position = eye + Vector3.Forward * 10;
        barrel.IsActive = true;
        var body = barrel.Get<RigidBody>();
        game.Update(60 * 4);
        body.IsKinematic = false;
        barrel.Transform.Position = eye + Vector3.Forward * 400 + Vector3.Up * 200;
        game.Update(60 * 4);
        Assert.True(body.IsKinematic);
        barrel.Transform.Position = eye + Vector3.Forward * 10;
        game.Update(60 * 4);
        Assert.False(body.IsKinematic);
    }

    [Theory]
    [InlineData(0, 8, 800)]
    [InlineData(10, 8, 800)]
    [InlineData(100, 8, 240)]
    [InlineData(300, 10, 100)]
    [InlineData(5000, 64, 100)]
    public void All_that_moves_is_looked_at_in_about_three_seconds(int count, int batch, float milliseconds) =>
        Assert.Equal((batch, milliseconds), CustomCullingGroupService.PlanFor(count));
}
