namespace Korrin.World;

/// Something to open; the loot box says what kind it is.
public abstract class HeroSenseLootBox : BaseHeroSenseObject
{
    private string? _id;

    public override string Id => _id ?? throw new InvalidOperationException("Id is not initialized. Call Init method.");
    public override HeroSenseObjectType ObjectType => HeroSenseObjectType.LootBox;

    protected override string IndicatorName => $"{_id}{IndicatorType}";

    /// The name under which a find is reported; null if it is not reported.
    protected virtual string? MarkedEvent => null;

    public void Init(string id) => _id = id;

    public override void EnableHighlight()
    {
        base.EnableHighlight();
        ShowIndicator(Transform);
        if (MarkedEvent is { } marked)
            Analytics.LocationLootBoxAction(marked, Id, DistrictId);
    }

    /// What the player opened in an earlier session stays in the scene, but is not sensed.
    protected override void OnEnabled()
    {
        base.OnEnabled();
        IsActive = Find<BaseLootBoxObject>() is not { IsCollected: true };
    }
}

public sealed class HeroSenseChest : HeroSenseLootBox
{
    public override IndicatorType IndicatorType => IndicatorType.ChestLootBox;
    protected override string MarkedEvent => AnalyticEvent.LocationLootboxMarked;
}

/// Has a type of its own, because a district counts only its sea chests.
public sealed class HeroSenseYawningChest : HeroSenseLootBox
{
    public override IndicatorType IndicatorType => IndicatorType.YawningChest;
    protected override string MarkedEvent => AnalyticEvent.LocationLootboxMarked;
}

public sealed class HeroSenseDwarf : HeroSenseLootBox
{
    public override IndicatorType IndicatorType => IndicatorType.ChestLootBox;
    protected override string MarkedEvent => AnalyticEvent.LocationDwarfMarked;
}

public sealed class HeroSenseGraffiti : HeroSenseLootBox
{
    public override IndicatorType IndicatorType => IndicatorType.Graffiti;
    protected override string MarkedEvent => AnalyticEvent.LocationGraffitiMarked;
}

public sealed class HeroSenseBeachBasket : HeroSenseLootBox
{
    public override IndicatorType IndicatorType => IndicatorType.BeachBasket;
    protected override string MarkedEvent => AnalyticEvent.LocationBeachBasketMarked;
}

public sealed class HeroSenseHeroBox : HeroSenseLootBox
{
    public override IndicatorType IndicatorType => IndicatorType.HeroBox;
}

/// A puzzle, until it is solved.
public sealed class HeroSenseWorldPuzzleObject : BaseHeroSenseObject
{
    private IWorldPuzzleController? _puzzle;

    public override string Id => _puzzle?.Id.ToString() ?? SceneObject.Name;
    public override HeroSenseObjectType ObjectType => HeroSenseObjectType.WorldPuzzle;
    public override IndicatorType IndicatorType => Sign;
    public IndicatorType Sign { get; init; } = IndicatorType.InteractableObject;

    public override void EnableHighlight()
    {
        Refresh();
        if (!IsActive)
            return;
        base.EnableHighlight();
        ShowIndicator(Transform);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        _puzzle ??= Find<IWorldPuzzleController>(In.Parents);
        _puzzle?.PuzzleSolved += End;
        Refresh();
    }

    protected override void OnStarted() => Refresh();

    protected override void OnDisabled()
    {
        _puzzle?.PuzzleSolved -= End;
        base.OnDisabled();
    }

    private void Refresh() => IsActive = _puzzle is { IsSolved: false };

    private void End(WorldPuzzleId _)
    {
        IsActive = false;
        DisableHighlight();
    }
}

/// Part of the city. It is lit up by a scene, not by the hero.
public sealed class HeroSenseEnvironmentObject : BaseHeroSenseObject
{
    public override string Id => SceneObject.Name;
    public override HeroSenseObjectType ObjectType => HeroSenseObjectType.EnvironmentObject;
    public override IndicatorType IndicatorType => Sign;
    public IndicatorType Sign { get; init; } = IndicatorType.InteractableObject;
}

/// Units. The hero's look round senses them, but does not mark them.
public sealed class HeroSenseEnemy : BaseHeroSenseObject
{
    private IUnit? _unit;

    public override string Id => SceneObject.Name + SceneObject.Id;
    public override HeroSenseObjectType ObjectType => Kind;
    public HeroSenseObjectType Kind { get; init; } = HeroSenseObjectType.Enemy;
    public override IndicatorType IndicatorType => Kind == HeroSenseObjectType.Npc ? IndicatorType.SideMission : IndicatorType.EnemyAlert;

    public override void EnableHighlight()
    {
        if (!DisableHighlightEffect)
            base.EnableHighlight();
        ShowIndicator(_unit?.Animator.Bones.GetBone(HumanBone.Head) ?? Transform, _unit);
    }

    protected override void OnCreated() => _unit = Find<AbstractUnit>(In.Parents);
}
