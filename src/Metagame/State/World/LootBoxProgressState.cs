namespace Korrin.Common.Metagame.State;

/// The numbers of the boxes already opened, by scene.
public sealed class LootBoxProgressState
{
    public Dictionary<SceneId, List<int>> OpenedChest { get; set; } = [];
    public Dictionary<SceneId, List<int>> OpenedGraffiti { get; set; } = [];
    public Dictionary<SceneId, List<int>> OpenedBeachBaskets { get; set; } = [];

    /// Rewards in the middle of missions: whoever begins one anew doesn't find them again.
    public List<string> TakenFromMissions { get; set; } = [];

    /// Where boxes came down with heroes in them whom nobody has let out yet.
    public Dictionary<CharacterId, Vector3> HeroBoxes { get; set; } = [];

    /// The hero to whose box the player was last shown the way.
    public CharacterId? MarkedHero { get; set; }
}
