namespace Korrin.Units.CoreUnit.Skills;

/// Finishing moves that are used in turn. While one runs, the hero cannot be hit.
public sealed class FatalitySkillModel : ActiveSkillModel
{
    public IReadOnlyList<ActiveSkillModel> FatalityList { get; init; } = [];

    /// The camera's view of the move; null: the camera stays behind the hero.
    public CloseUp? CloseUp { get; init; }

    /// The dash to the found target, if that is farther away than ApproachDistance or on another floor, so that an attack all around hits
    /// somebody. Null: the move starts on the spot.
    public DashConfig? Approach { get; init; }
    public float ApproachDistance { get; init; } = 5;

    public override IActiveSkill CreateSkill(IUnit unit, Container container) =>
        new FatalitySkill(unit, this, container.Get<IConfigProviderService>(), container.Get<IEnableUIService>());
}

public sealed class FatalitySkill : AbstractActiveSkill<FatalitySkillModel>
{
    private static readonly UnitAttribute[] Meanwhile =
    [
        UnitAttributesUtility.Invulnerable,
        UnitAttributesUtility.Finishing,
        UnitAttributesUtility.DisableSkills,
    ];

    private readonly IEnableUIService _enableUIService;
    private bool _hidesInterface;
    private readonly List<ActiveSkillModel> _shuffleSkillModels;
    private IActiveSkill? _selectedFatality;
    private int _skillIndex;

    public FatalitySkill(IUnit unit, FatalitySkillModel model, IConfigProviderService configs, IEnableUIService enableUIService)
        : base(unit, model, configs)
    {
        _enableUIService = enableUIService;
        _shuffleSkillModels = [.. model.FatalityList];
        _shuffleSkillModels.Shuffle();
    }

    public CloseUp? CloseUp => Data.CloseUp;

    /// It is available when one of its moves is.
    public override bool IsAvailable(string family, ButtonState buttonState) =>
        IsEnabled && !IsRunning && FindNext(family, buttonState) >= 0;

    /// A press is meant for the move.
    public override bool TryContinue(ButtonState btnState) => _selectedFatality?.TryContinue(btnState) ?? false;

    protected override void OnBeforeUse(ButtonState buttonState)
    {
        var next = FindNext(Family, buttonState);
        _selectedFatality = next < 0 ? null : Unit.CombatManager.ActiveSkills!.Get(_shuffleSkillModels[_skillIndex = next]);
    }

    /// The move has the hero for itself. Another skill beside it would spoil its blows, or add its own to them.
    protected override void OnUse(ButtonState buttonState)
    {
        foreach (var other in Unit.CombatManager.ActiveSkills!.RunningSkills)
            if (other != this && !other.AllowRun)
                other.Interrupt();
        TryInitTarget(null);
        Unit.State.Attributes.Hold(this, Meanwhile);
        Unit.UseSkillLayer();
        StartSkillSequence();
    }

    protected override Routine SkillSequence()
    {
        if (_selectedFatality is not { } fatality)
        {
            Interrupt();
            yield break;
        }
        if (_hidesInterface = Unit.IsPlayer())
            _enableUIService.SetUIEnabled(false);
        if (Data.Approach is { } approach && FirstTarget is { IsExist: true } target && IsOutOfReach(target))
        {
            yield return Wait.For(DashTo(target, approach, hits: false));
            StateMachine.Exit();
        }
        fatality.Use(ButtonState.None, []);
        yield return Wait.For(fatality.WaitUntilCompleteSkill());
        fatality.Reset();
    }

    protected override void FinalizeSkill()
    {
        // IsPlayer() does not help here: the player may have changed heroes since the start.
        if (_hidesInterface)
            _enableUIService.SetUIEnabled(true);
        _hidesInterface = false;
        _selectedFatality = null;
        Unit.State.Attributes.Release(this);
        Unit.RestoreLayer();
        _skillIndex++;
        base.FinalizeSkill();
    }

    private bool IsOutOfReach(IUnit target) =>
        Unit.DistanceBetweenColliders(target) > Data.ApproachDistance || !Ground.IsReached(UnitBody.Position, target.Body.Position);

    /// The next move in turn. Moves that are not available now are skipped.
    private int FindNext(string family, ButtonState buttonState)
    {
        for (var tried = 0; tried < _shuffleSkillModels.Count; tried++)
        {
            var index = (_skillIndex + tried) % _shuffleSkillModels.Count;
            if (Unit.CombatManager.ActiveSkills!.Get(_shuffleSkillModels[index]).IsAvailable(family, buttonState))
                return index;
        }
        return -1;
    }
}
