namespace Korrin.Missions;

/// Puts a unit where its stand-in is, lets it act in its place and leaves it where that ends.
public sealed record UnitRebinder : ICutsceneRebinder
{
    private IUnit? _unit;
    private Transform? _parent;
    private AnimatorCulling _cullingMode;
    private IHeroesSquadService? _squad;
    private IPlayerRepositioningService? _repositioning;
    private CharacterId? _ownHero;

    public ICutsceneUnitProvider UnitProvider { get; init; } = new CutscenePlayerUnitProvider();

    /// The stand-in; it is never seen.
    public required Transform Root { get; init; }

    /// Which of the player's heroes takes part, whoever is in play; without one it is that hero. A dead one stays away.
    public CharacterId? CharacterId { get; init; }

    /// What the unit does when its part begins.
    public AnimatorTriggerInfo? FirstAnimation { get; init; }
    public AnimatorTriggerInfo? FinalAnimation { get; init; }

    /// The place where the unit is found afterwards; without one it is where its part ended.
    public Transform? EndsAt { get; init; }

    /// Whether the stand-in does everything, and the unit only ends where that ends.
    public bool BindOnlyFinalPosition { get; init; }

    /// Whether the camera then stands behind the player.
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
        unit.State.Attributes.TryApply(UnitAttributesUtility.CinematicPlaying);
        unit.Animator.SetIsGrounded(true); // he may have come flying
        if (FirstAnimation is { } first)
            unit.Animator.SetTrigger(first);
        if (BindOnlyFinalPosition)
        {
            unit.State.Attributes.TryApply(UnitAttributesUtility.Invisible);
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
        unit.State.Attributes.TryRemove(UnitAttributesUtility.CinematicPlaying);
        if (BindOnlyFinalPosition)
        {
            unit.State.Attributes.TryRemove(UnitAttributesUtility.Invisible);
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
        // As after every other beginning, enemies wait for the player's first step.
        if (UnitProvider is CutscenePlayerUnitProvider)
            UnitProvider.Unit?.State.Attributes.TryApply(UnitAttributesUtility.JustSpawned);
    }
}

/// Lets somebody be elsewhere meanwhile.
public sealed record UnitDisableRebinder : ICutsceneRebinder
{
    private IUnit? _unit;

    public ICutsceneUnitProvider UnitProvider { get; init; } = new CutscenePlayerUnitProvider();

    /// The place where it is found again; without one it is where it was.
    public Transform? TargetPosition { get; init; }

    public void Prepare(Container container) => UnitProvider.Prepare(container);

    public void Rebind(TimelinePlayer director)
    {
        if ((_unit = UnitProvider.Unit) is not { } unit)
            return;
        unit.State.Attributes.TryApply(UnitAttributesUtility.CinematicPlaying);
        unit.Body.Transform.SceneObject.IsActive = false;
    }

    public void Complete()
    {
        if (_unit is not { IsExist: true } unit)
            return;
        _unit = null;
        if (TargetPosition is { IsAlive: true } target)
            unit.SetDown(target.Place);
        unit.State.Attributes.TryRemove(UnitAttributesUtility.CinematicPlaying);
        unit.Body.Transform.SceneObject.IsActive = true;
    }
}

/// Lets a unit go wherever something of the cutscene goes.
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

/// Says what an enemy does when the cutscene is over.
public sealed record SetEnemyTacticRebinder : ICutsceneRebinder
{
    public EnemyTactic EnemyTactic { get; init; }
    public required CutsceneEnemyUnitProvider UnitProvider { get; init; }

    public void Prepare(Container container) => UnitProvider.Prepare(container);

    public void Rebind(TimelinePlayer director) { }

    public void Complete() => UnitProvider.Unit?.EnemyController?.Data?.HasSpawningPoint = EnemyTactic == EnemyTactic.Spawning;
}
