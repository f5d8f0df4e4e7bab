namespace Korrin.Units.CoreUnit.Skills;

public sealed class TeleportationSkillModel : ActiveSkillModel
{
    /// Whether the unit stays invisible after it has vanished.
    public bool HideMeshOnComplete { get; init; }

    /// The attributes that the unit has meanwhile.
    public IReadOnlyList<UnitAttribute> Attributes { get; init; } = [];
    public AnimatorTriggerInfo TpBeginAnimation { get; init; } = new();
    public AnimatorTriggerInfo TpCompleteAnimation { get; init; } = new();

    /// Seconds between vanishing and reappearing.
    public float ReleaseUnitDelay { get; init; }
    public string HideMeshEvent { get; init; } = "";
    public string ShowMeshEvent { get; init; } = "";
    public required AbstractSkillPositionsProviderModel TpPointModel { get; init; }

    /// The effect at the old and at the new position.
    public EffectId? PassageEffectId { get; init; }

    /// The material of the skin afterwards.
    public Material? SkinMaterial { get; init; }

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<TeleportationSkill>(unit, this);
}

/// Vanishes and reappears at another place at once.
public sealed class TeleportationSkill(IUnit unit, TeleportationSkillModel model, IConfigProviderService configs)
    : AbstractActiveSkill<TeleportationSkillModel>(unit, model, configs)
{
    /// Degrees round the target from one place that may be free to the next.
    private const float Step = 40;

    /// The greatest difference in metres between the floors of the unit and its target.
    private const float Ledge = 1.2f;

    private static readonly Layers Hindrances = Layers.Of("Environment", "EnvironmentDecor", "DestroyableObject", "Car", "Enemy");
    private static readonly Collider[] Met = new Collider[8];

    private readonly ISkillPositionsProvider _positionsProvider = model.TpPointModel.Build(unit);

    protected override void OnUse(ButtonState buttonState)
    {
        TryInitTarget(FirstTarget);
        RegisterAnimatorEvents();
        Show(true);
        Unit.State.Attributes.TryApply(Data.Attributes);
        StartSkillSequence();
    }

    protected override Routine SkillSequence()
    {
        Unit.Movement.StopMove();
        Unit.Animator.Driver.ResetAllTriggers();
        yield return Wait.EndOfFrame;
        yield return Wait.For(StartTrigger(Data.TpBeginAnimation));
        if (Data.SkinMaterial is { } material)
            foreach (var mesh in Unit.Animator.Visuals.SelectedSkinMeshes)
                mesh.Materials = [material];
        ShowPassage();
        yield return Wait.Seconds(Data.ReleaseUnitDelay);
        foreach (var place in _positionsProvider.GetPosition(FoundTargets))
        {
            Unit.UseSkillLayer(); // to pass through units on the way
            UnitBody.ForceMoveTo(FindRoom(place));
            yield return Wait.Frame;
            Unit.RestoreLayer();
            TurnTo(FirstTarget);
            break;
        }
        ShowPassage();
        yield return Wait.For(StartTrigger(Data.TpCompleteAnimation));
    }

    /// The place itself, or the nearest beside it round the target that is free and has a floor.
    private Vector3 FindRoom(Vector3 place)
    {
        if (FirstTarget is not { IsExist: true } target)
            return place;
        var away = place - target.Body.Position;
        var isOnFloor = HasFloor(target.Body.Position);
        for (var turn = 0f; turn < 180; turn += Step)
            foreach (var side in (ReadOnlySpan<float>)[turn, -turn])
                if (target.Body.Position + away.Turned(side) is var beside && IsFree(beside, target) && (!isOnFloor || HasFloor(beside)))
                    return beside;
        return place;
    }

    private static bool HasFloor(Vector3 place) => Ground.TryFind(place, Ledge, Ledge, out _);

    private bool IsFree(Vector3 place, IUnit target)
    {
        var middle = place + Vector3.Up * (UnitBody.Height / 2);
        var count = Physics.Overlap(Shape.Sphere(UnitBody.Radius), new(middle, Quaternion.Identity), Hindrances, Met);
        foreach (var collider in Met.AsSpan(0, count))
            if (collider.Find<IUnit>(In.Parents) is not { } met || met != target && met != Unit)
                return false;
        return true;
    }

    private void ShowPassage()
    {
        if (Data.PassageEffectId is { } effect)
            Unit.Animator.Effects.ShowHitEffect(effect);
    }

    protected override void AnimatorEventsListener(string eventName)
    {
        if (eventName == Data.HideMeshEvent)
            Show(false);
        if (eventName == Data.ShowMeshEvent)
            Show(true);
    }

    protected override void FinalizeSkill()
    {
        Show(true);
        Unit.RestoreLayer();
        Unit.State.Attributes.TryRemove(Data.Attributes);
        base.FinalizeSkill();
    }

    private void Show(bool isShown)
    {
        if (!isShown)
            Unit.State.Attributes.TryApply(UnitAttributesUtility.Invisible);
        else if (!Data.HideMeshOnComplete)
            Unit.State.Attributes.TryRemove(UnitAttributesUtility.Invisible);
    }
}
