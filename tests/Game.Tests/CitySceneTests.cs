/*
 * Builds the whole city in a virtual host and probes it with rays and solid shapes, for ground
 * where one walks and for free space where one stands or drives. The host must be updated once
 * after the city is added and before the first probe. Faults are gathered in a list and asserted
 * at the end, so that one run names many places instead of stopping at the first.
 */
using Art.City;
using Korrin.World;

namespace Korrin.Tests;

public class CitySceneTests
{
    [Fact]
    public void Named_places_and_lanes_are_free()
    {
        using var host = new EngineHost(new() { IsVirtual = true });
        new SceneObject("City").Add(new CityScene());
        host.Update();
        var faults = new List<string>();
        foreach (var spot in Spots.All)
        {
            var head = spot.Position + Vector3.UnitY * 2;
            // The ray starts 2 metres above the spot and is 3 long, so it finds ground down to 1
            // metre below. The next branch then allows only a quarter of a metre of difference.
            if (!host.Physics.Cast(new Ray(head, -Vector3.UnitY), 3, Layers.Of("stage", "Environment"), out var hit))
                faults.Add($"{spot.Id}: no ground at {spot.Position}");
            else if (MathF.Abs(hit.Point.Y - spot.Position.Y) > 0.25f)
                faults.Add($"{spot.Id}: ground at {hit.Point.Y}, not {spot.Position.Y}");
            // Asked apart from the ground, so one spot can have both faults. The capsule is raised
            // so that the ground below it is not taken for an obstacle.
            if (
                host.Physics.IsAnythingIn(
                    Shape.Capsule(0.5f, 1.6f),
                    Place.At(spot.Position + Vector3.UnitY * 1.2f),
                    Layers.Of("Environment", "EnvironmentDecor", "Car")
                )
            )
                faults.Add($"{spot.Id}: something stands there");
        }
        foreach (var lane in Lanes.All)
            for (var metres = 0f; metres < lane.Length; metres += 3)
            {
                var (at, heading) = lane.At(metres);
                // The box is 1.4 high around a centre at 1.1, so it reaches from 0.4 to 1.8 metres
                // and passes over the road itself. It is 3 long, like the stride of the loop,
                // which leaves no gaps on a straight lane.
                var car = new Place(new(at.X, 1.1f, at.Y), Quaternion.CreateFromAxisAngle(Vector3.UnitY, heading));
                if (!host.Physics.IsAnythingIn(Shape.Box(new(1.8f, 1.4f, 3)), car, Layers.Of("Environment", "EnvironmentDecor", "Car")))
                    continue;
                faults.Add($"Something stands on the road at {at}, towards {lane.Crossing}");
                // One fault a lane is enough, or a single long obstacle would fill the list.
                break;
            }
        Assert.True(faults.Count == 0, string.Join("\n", faults));
    }

    /// The shore bends, but it is built of straight parts.
    [Fact]
    public void One_walks_round_the_town_without_falling_into_the_sea()
    {
        using var host = new EngineHost(new() { IsVirtual = true });
        new SceneObject("City").Add(new CityScene());
        host.Update();
        const float walk = 14; // metres from the middle of the outermost roads
        var (west, east) = (Plan.Avenues[0], Plan.Avenues[^1]);
        var (south, north) = (Plan.Streets[0] - walk, Plan.Streets[^1] + walk);
        var faults = new List<string>();
        for (var along = west; along < east; along += 0.4f)
        {
            Step(along, south);
            Step(along, north);
        }
        for (var out_ = south; out_ < north; out_ += 0.4f)
        {
            Step(west - walk * Plan.Stretch(out_), out_);
            Step(east + walk * Plan.Stretch(out_), out_);
        }
        Assert.True(faults.Count == 0, string.Join("\n", faults));

        void Step(float along, float out_)
        {
            var p = Plan.ToWorld(along, out_);
            // From 3 metres up the ray ends half a metre below zero, so anything deeper does not
            // count as ground.
            if (!host.Physics.Cast(new Ray(new(p.X, 3, p.Y), -Vector3.UnitY), 3.5f, Layers.Of("stage", "Environment"), out _))
                faults.Add($"No ground at {p}");
        }
    }
}
