namespace Korrin.World;

/// Something that the hero can sense through walls.
public interface IHeroSenseObject
{
    string Id { get; }
    HeroSenseObjectType ObjectType { get; }
    bool IsActive { get; set; }
    bool IsHighlighted { get; }
    void EnableHighlight();
    void DisableHighlight();
}

public enum HeroSenseObjectType
{
    Enemy,
    LootBox,
    EnvironmentObject,
    Npc,
    WorldPuzzle,
}
