using Art.City;
using Korrin.World;

namespace Korrin.Tests;

public class CitySceneTests
{
    [Fact]
    public void Every_named_place_is_on_free_ground()
    {
        using var host = new EngineHost(new() { IsVirtual = true });
        new SceneObject("City").Add(new CityScene());
        host.Update();
        var faults = new List<string>();
        foreach (var spot in Spots.All)
        {
            var head = spot.Position + Vector3.UnitY * 2;
            if (!host.Physics.Cast(new Ray(head, -Vector3.UnitY), 3, Layers.Of("stage", "Environment"), out var hit)) faults.Add($"{spot.Id}: no ground at {spot.Position}");
            else if (MathF.Abs(hit.Point.Y - spot.Position.Y) > 0.25f) faults.Add($"{spot.Id}: ground at {hit.Point.Y}, not {spot.Position.Y}");
            if (host.Physics.IsAnythingIn(Shape.Capsule(0.5f, 1.6f), Place.At(spot.Position + Vector3.UnitY * 1.2f), Layers.Of("Environment", "EnvironmentDecor", "Car"))) faults.Add($"{spot.Id}: something stands there");
        }
        Assert.True(faults.Count == 0, string.Join("\n", faults));
    }
}
