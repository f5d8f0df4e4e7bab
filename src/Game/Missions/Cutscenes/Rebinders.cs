namespace Korrin.Missions;

/// Who of the game takes part.
public interface ICutsceneUnitProvider
{
    IUnit? Unit { get; }
    void Prepare(Container container);
}

public sealed record CutscenePlayerUnitProvider : ICutsceneUnitProvider
{
    private IPlayerProvider? _player;

    public IUnit? Unit => _player?.Unit;
    public void Prepare(Container container) => _player = container.Get<IPlayerProvider>();
}

public static class CutsceneRebindUtility
{
    /// The first track that moved the one moves the other.
    public static void Rebind(TimelinePlayer director, object? keyObjectTarget, object? replaceObject)
    {
        if (keyObjectTarget is null) return;
        foreach (var binding in director.Bindings)
        {
            if (binding.Target != keyObjectTarget) continue;
            binding.Target = replaceObject;
            return;
        }
    }
}

/// Puts a unit where its stand-in is, lets it act in its place and leaves it where that ends.
public sealed class UnitRebinder : ICutsceneRebinder
{
    private IUnit? _unit;

    public ICutsceneUnitProvider UnitProvider { get; init; } = new CutscenePlayerUnitProvider();
    /// The stand-in; it is never seen.
    public required Transform Root { get; init; }
    /// What the unit does when its part begins.
    public AnimatorTriggerInfo? FirstAnimation { get; init; }
    public AnimatorTriggerInfo? FinalAnimation { get; init; }
    /// The stand-in does everything; the unit only ends where that ends.
    public bool BindOnlyFinalPosition { get; init; }

    public void Prepare(Container container)
    {
        UnitProvider.Prepare(container);
        Root.SceneObject.IsActive = BindOnlyFinalPosition;
    }

    public void Rebind(TimelinePlayer director)
    {
        if (UnitProvider.Unit is not { } unit) return;
        _unit = unit;
        unit.Body.Transform.Place = Root.Place;
        unit.State.Attributes.TryApply(UnitAttributesUtility.CinematicPlaying);
        if (FirstAnimation is { } first) unit.Animator.SetTrigger(first);
        if (!BindOnlyFinalPosition) CutsceneRebindUtility.Rebind(director, Root.SceneObject, unit.Body.Transform.SceneObject);
        else unit.State.Attributes.TryApply(UnitAttributesUtility.Invisible);
    }

    public void Complete()
    {
        if (_unit is not { IsExist: true } unit) return;
        _unit = null;
        unit.State.Attributes.TryRemove(UnitAttributesUtility.CinematicPlaying);
        if (BindOnlyFinalPosition)
        {
            unit.State.Attributes.TryRemove(UnitAttributesUtility.Invisible);
            unit.Body.Transform.Place = Root.Place;
        }
        if (FinalAnimation is { } final) unit.Animator.SetTrigger(final);
    }
}

/// Lets somebody who really stands there act once, when its object becomes active in a cutscene.
public sealed class QuestGiverActor : SceneComponent
{
    private IQuestGiverProvider? _questGivers;

    public required QuestGiverId QuestGiverId { get; init; }
    public required AnimatorTriggerInfo Animation { get; init; }

    public void Construct(IQuestGiverProvider questGivers) => _questGivers = questGivers;

    protected override void OnEnabled()
    {
        if (_questGivers?.QuestGiverSet.FirstOrDefault(known => known.Id == QuestGiverId) is not { } questGiver) return;
        questGiver.Transform.Find<Animator>(In.Children)?.Fire(Animation.ParameterName, Animation.ParameterValue);
    }
}
