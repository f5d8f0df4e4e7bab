namespace Korrin.World;

/// Shows the hero what is worth looking at.
public sealed class HeroSenseDetector : UnitComponent
{
    private readonly List<BaseHeroSenseObject> _found = [];

    /// Metres.
    public float Radius { get; init; } = 45;

    /// Loot and puzzles, also behind walls.
    public void HighlightObjectsOfInterest(SceneCamera? camera)
    {
        foreach (var item in Scenes.FindAll(_found))
            if (item is { IsActive: true, ObjectType: HeroSenseObjectType.LootBox or HeroSenseObjectType.WorldPuzzle }
                && Vector3.Distance(item.Transform.Position, Transform.Position) <= Radius) item.EnableHighlight();
    }
}
