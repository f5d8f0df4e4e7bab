namespace Korrin.Common.Metagame.State;

/// The numbers of the boxes already opened, by scene.
public sealed class LootBoxProgressState
{
    public Dictionary<SceneId, List<int>> OpenedChest { get; set; } = [];
    public Dictionary<SceneId, List<int>> OpenedGraffiti { get; set; } = [];
    public Dictionary<SceneId, List<int>> OpenedBeachBaskets { get; set; } = [];

    /// Rewards found inside missions, which are not there again when the mission is restarted.
    public List<string> TakenFromMissions { get; set; } = [];

    /// Cash that the player has earned and that still lies somewhere in the city, or flies to the hero. The next start pays it.
    public int LooseCash { get; set; }

    /// The hero to whose box the player was last shown the way.
    public CharacterId? MarkedHero { get; set; }
}
