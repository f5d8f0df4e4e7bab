namespace Art.City;

/// The halls below the city, inside the ship. Each has another plan, floor and light.
public static class BelowDeck
{
    public const float Floor = -24; // metres

    public static readonly Spot[] Spots =
    [
        new("GalleyDeck", District.Chinatown, Plan.At(-336, -72, Floor), Galley.Build)
        {
            Stand = new(0, 0, 13),
            Turn = 180,
            Room = 0,
        },
        new("ChainLocker", District.Chinatown, Plan.At(-336, 60, Floor), ChainLocker.Build)
        {
            Stand = new(0, 0, 13),
            Turn = 180,
            Room = 0,
        },
        new("PurserOffice", District.Summer, Plan.At(-200, -72, Floor), Purser.Build)
        {
            Stand = new(0, 0, 10),
            Turn = 180,
            Room = 0,
        },
        new("PilotHouse", District.WizardsVillage, Plan.At(-200, 60, Floor), PilotHouse.Build)
        {
            Stand = new(0, 0, 13),
            Turn = 180,
            Room = 0,
        },
    ];
}
