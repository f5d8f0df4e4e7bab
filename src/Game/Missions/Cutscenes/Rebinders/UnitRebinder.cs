namespace Korrin.Missions;

/// Moves a unit to the place of its stand-in, lets it act there, and leaves it at the place where its part ends.
public sealed record UnitRebinder : ICutsceneRebinder
{
    private IUnit? _unit;
    private Transform? _parent;
    private AnimatorCulling _cullingMode;
    private IHeroesSquadService? _squad;
    private IPlayerRepositioningService? _repositioning;
    private CharacterId? _ownHero;

    public ICutsceneUnitProvider UnitProvider { get; init; } = new CutscenePlayerUnitProvider();

    /// The stand-in. It is hidden, unless BindOnlyFinalPosition is true.
    public required Transform Root { get; init; }

    /// The hero of the player who takes part, even if another one is in play; null for the hero in play. A defeated hero does not take
    /// part.
    public CharacterId? CharacterId { get; init; }

    /// The unit's animation when its part begins.
    public AnimatorTriggerInfo? FirstAnimation { get; init; }
    public AnimatorTriggerInfo? FinalAnimation { get; init; }

    /// The unit's place after the cutscene; null leaves it where its part ended.
    public Transform? EndsAt { get; init; }

    /// Whether the stand-in itself is seen and acts. The unit is invisible meanwhile, and appears where the stand-in ends.
    public bool BindOnlyFinalPosition { get; init; }

    /// Whether the camera stands behind the player afterwards.
    public bool AlignCamera { get; init; }

    public void Prepare(Container container)
    {
        UnitProvider.Prepare(container);
        _squad = container.Get<IHeroesSquadService>();
        _repositioning = container.Get<IPlayerRepositioningService>();
        Root.SceneObject.IsActive = BindOnlyFinalPosition;
    }

    public void Rebind(TimelinePlayer director)
    {
        if (
            UnitProvider is CutscenePlayerUnitProvider
            && CharacterId is { } hero
            && _squad!.TrySelectMember(hero) == SelectSquadHeroResponse.Success
        )
            _ownHero = _squad.PreviousCharacterId;
        if (UnitProvider.Unit is not { } unit)
            return;
        _unit = unit;
        unit.CombatManager.InterruptAll();
        unit.SetDown(Root.Place);
        unit.State.Attributes.Hold(this, UnitAttributesUtility.CinematicPlaying);
        unit.Animator.SetIsGrounded(true); // the unit may have been in the air
        if ((FirstAnimation ?? FinalAnimation) is { } first)
            unit.Animator.SetTrigger(first);
        if (BindOnlyFinalPosition)
        {
            unit.State.Attributes.Hold(this, UnitAttributesUtility.Invisible);
            return;
        }
        _parent = unit.Body.Transform.Parent;
        unit.Body.Transform.AttachTo(Root.Parent);
        CutsceneRebindUtility.Rebind(director, Root.SceneObject, unit.Body.Transform.SceneObject);
        _cullingMode = unit.Animator.Driver.CullingMode;
        unit.Animator.Driver.CullingMode = AnimatorCulling.Nothing;
    }

    public void Complete()
    {
        if (_unit is not { IsExist: true } unit)
            return;
        _unit = null;
        unit.State.Attributes.Release(this);
        if (BindOnlyFinalPosition)
        {
            unit.Body.Transform.Place = Root.Place;
            if (unit.IsPlayer())
                _repositioning!.MoveToPositionAsync(PositionConfigUtility.Convert(Root), AlignCamera).Forget();
        }
        else
        {
            unit.Body.Transform.AttachTo(_parent);
            unit.Animator.Driver.CullingMode = _cullingMode;
        }
        if (EndsAt is { IsAlive: true } end)
            unit.Body.Transform.Place = end.Place;
        if (FinalAnimation is { } final)
            unit.Animator.SetTrigger(final);
        if (_ownHero is { } own)
            _squad!.TrySelectMember(own);
        _ownHero = null;
        // As after every spawn, enemies wait until the player moves.
        if (UnitProvider is CutscenePlayerUnitProvider)
            UnitProvider.Unit?.State.Attributes.TryApply(UnitAttributesUtility.JustSpawned);
    }
}

/// Hides a unit during the cutscene.
public sealed record UnitDisableRebinder : ICutsceneRebinder
{
    private IUnit? _unit;

    public ICutsceneUnitProvider UnitProvider { get; init; } = new CutscenePlayerUnitProvider();

    /// The unit's place afterwards; null returns it to its old place.
    public Transform? TargetPosition { get; init; }

    public void Prepare(Container container) => UnitProvider.Prepare(container);

    public void Rebind(TimelinePlayer director)
    {
        if ((_unit = UnitProvider.Unit) is not { } unit)
            return;
        unit.State.Attributes.Hold(this, UnitAttributesUtility.CinematicPlaying);
        unit.Body.Transform.SceneObject.IsActive = false;
    }

    public void Complete()
    {
        if (_unit is not { IsExist: true } unit)
            return;
        _unit = null;
        if (TargetPosition is { IsAlive: true } target)
            unit.SetDown(target.Place);
        unit.State.Attributes.Release(this);
        unit.Body.Transform.SceneObject.IsActive = true;
    }
}

/// Lets a unit follow an object of the cutscene.
public sealed record FollowUnitToTransform : ICutsceneRebinder
{
    private CoroutineContainer? _following;

    public ICutsceneUnitProvider UnitProvider { get; init; } = new CutscenePlayerUnitProvider();
    public required Transform TargetTransform { get; init; }

    public void Prepare(Container container)
    {
        UnitProvider.Prepare(container);
        _following = new();
    }

    public void Rebind(TimelinePlayer director)
    {
        if (UnitProvider.Unit is { } unit)
            _following!.Start(Follow(unit.Body.Transform));
    }

    public void Complete() => _following!.Stop();

    private Routine Follow(Transform body)
    {
        while (body.IsAlive && TargetTransform is { IsAlive: true, SceneObject.IsActiveInScene: true })
        {
            body.Place = TargetTransform.Place;
            yield return Wait.Frame;
        }
    }
}

/// Sets an enemy's tactic for the time after the cutscene.
public sealed record SetEnemyTacticRebinder : ICutsceneRebinder
{
    public EnemyTactic EnemyTactic { get; init; }
    public required CutsceneEnemyUnitProvider UnitProvider { get; init; }

    public void Prepare(Container container) => UnitProvider.Prepare(container);

    public void Rebind(TimelinePlayer director) { }

    public void Complete() => UnitProvider.Unit?.EnemyController?.Data?.HasSpawningPoint = EnemyTactic == EnemyTactic.Spawning;
}
