using Art.City;
using District = Art.City.District;

namespace Korrin.World;

/// The sounds of steps, depending on the ground.
public static class GroundSounds
{
    /// Metres above and below the foot between which the ground is searched for.
    private const float Above = 0.6f;
    private const float Below = 1.2f;

    /// Metres. Taller units have a heavier sound of steps.
    private const float GiantHeight = 2.7f;

    /// The height in metres below which units are inside the ship.
    private const float BelowDeck = -10;

    private static readonly Layers Ground =
        (Layers)UnitUtils.EnvironmentLayer | UnitUtils.StageLayer | Layer.Named("EnvironmentDecor") | Layer.Named("Car");

    public static string StepOf(IUnit? unit, Vector3 foot) =>
        unit is { Body.Height: > GiantHeight } ? "StepGiant" : $"Step{MatterOf(unit?.Body.Ground ?? GroundAt(foot), foot)}";

    /// The sound of a landing. Sand and water have their own.
    public static string LandingAt(string usual, Vector3 foot) =>
        MatterOf(GroundAt(foot), foot) switch
        {
            "Sand" => "LandSand",
            "Puddle" => "LandWater",
            _ => usual,
        };

    /// The sound of steps inside the ship. Each hall has another floor.
    private static string HallAt(Vector3 foot)
    {
        var nearest = "";
        var best = float.MaxValue;
        foreach (var hall in Art.City.BelowDeck.Spots)
            if (Vector3.DistanceSquared(hall.Ground.Origin, foot) is var distance && distance < best)
            {
                nearest = hall.Id;
                best = distance;
            }
        return nearest switch
        {
            "GalleyDeck" => "Tiles",
            "ChainLocker" => "Metal",
            "PilotHouse" => "Salt",
            _ => "Wood",
        };
    }

    private static Collider? GroundAt(Vector3 foot)
    {
        Physics.Cast(new Ray(foot + Vector3.Up * Above, Vector3.Down), Above + Below, Ground, out var hit);
        return hit.Collider;
    }

    private static string MatterOf(Collider? ground, Vector3 foot)
    {
        if (ground is null)
            return "Stone";
        if (foot.Y < BelowDeck)
            return HallAt(foot);
        if (Waters.Find(foot)?.Level > foot.Y)
            return "Puddle";
        var district = Plan.DistrictAt(new(foot.X, foot.Z));
        return ground.SceneObject.Name switch
        {
            nameof(Matter.Seabed) => "Puddle",
            nameof(Matter.Car) => "Metal",
            nameof(Matter.Fitting) => "Wood",
            nameof(Matter.Ground) => district is District.Summer or District.SandIsland ? "Sand" : "Grass",
            // Units stand on houses only from above: on roofs and decks.
            nameof(Matter.House) => district switch
            {
                District.Chinatown or District.WizardsVillage => "Tiles",
                District.Summer => "Wood",
                District.Business => "Metal",
                _ => "Stone",
            },
            _ => "Stone",
        };
    }
}
