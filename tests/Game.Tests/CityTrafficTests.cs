/*
 * Drives the simulated traffic of the town for minutes of its own time and checks that cars keep
 * apart, get on, and give way to a runaway van. The tests keep the clock: each step adds a
 * sixtieth of a second and hands the flow the time after the step. The eye stays in one place
 * throughout.
 */
using Art.City;
using Korrin.World;

namespace Korrin.Tests;

public class CityTrafficTests
{
    private const float Step = 1 / 60f;

    /// Some cars are near the eye, and most are far away.
    private static readonly Vector3 Eye = new(50, 2, 120);

    [Fact]
    public void Cars_never_touch_and_never_come_to_a_standstill_all_over_town()
    {
        var flow = new CarFlow();
        // Keyed by the car itself. The lookups further down need each car of the flow to have been
        // there at the start, as a new one would have no entry.
        var start = flow.Cars.ToDictionary(car => car, car => car.Lane);
        var now = 0.0;
        var touching = new List<string>();
        for (var second = 0; second < 600; second++)
        {
            for (var i = 0; i < 60; i++)
                flow.Drive(Step, now += Step, Eye);
            if (second % 10 == 0)
                touching.AddRange(Touching(flow.Cars).Select(pair => $"after {second} s {pair}"));
        }
        Assert.InRange(flow.Cars.Count, 600, 3000);
        Assert.True(touching.Count == 0, string.Join("\n", touching));
        Assert.True(flow.Cars.Count(car => car.Lane == start[car]) < flow.Cars.Count / 20, "Most cars came nowhere.");
        var moved = flow.Cars.ToDictionary(car => car, car => car.Picture.Position);
        // Another 90 seconds, after which a car less than a metre from its noted place counts as
        // stuck. Fewer than one in twenty may be: under 50 of 1000.
        for (var i = 0; i < 60 * 90; i++)
            flow.Drive(Step, now += Step, Eye);
        var stuck = flow.Cars.Count(car => Vector3.Distance(car.Picture.Position, moved[car]) < 1);
        Assert.True(stuck < flow.Cars.Count / 20, $"{stuck} of {flow.Cars.Count} cars stood still for two turns of the lights.");
    }

    [Fact]
    public void The_street_makes_way_for_a_van_without_a_driver()
    {
        var flow = new CarFlow();
        var now = 0.0;
        Drive(60);
        var longest = 0;
        // The array fixes the choice before anything moves. A lazy query would go on asking for
        // lanes while the loop drives the cars out of them.
        foreach (var van in flow.Cars.Where(car => car.Kind == Traffic.Van && !car.Lane.IsTurn).Take(12).ToArray())
        {
            van.IsRunaway = true;
            for (var (second, still) = (0, 0); second < 60; second++)
            {
                Drive(1);
                // Looks once a second and counts the seconds in a row below half a metre a second.
                // The count starts anew for each van, while longest is kept over all of them.
                longest = Math.Max(longest, still = van.Speed < 0.5f ? still + 1 : 0);
            }
            van.IsRunaway = false;
        }
        Assert.InRange(longest, 0, 12);

        void Drive(int seconds)
        {
            for (var i = 0; i < 60 * seconds; i++)
                flow.Drive(Step, now += Step, Eye);
        }
    }

    /// Pairs of cars that are closer than their width, each listed once.
    private static IEnumerable<string> Touching(IReadOnlyList<Car> cars)
    {
        // Cars are compared only within the same square of 12 by 12 metres, which keeps the work
        // small: 1000 cars compared all with all would be 499,500 pairs.
        foreach (var group in cars.GroupBy(car => (MathF.Floor(car.Picture.Position.X / 12), MathF.Floor(car.Picture.Position.Z / 12))))
        {
            var near = group.ToArray();
            for (var i = 0; i < near.Length; i++)
            for (var j = i + 1; j < near.Length; j++)
                if (Vector3.Distance(near[i].Picture.Position, near[j].Picture.Position) < 1.9f)
                    yield return $"{near[i].Picture.Position} towards {near[i].Lane.Crossing} and {near[j].Lane.Crossing}, turning {near[i].Lane.IsTurn} {near[j].Lane.IsTurn}";
        }
    }
}
