namespace Korrin.World.InteractableEnvironment;

public sealed class AddPlayerAttributesAction : WorldStep
{
    public IReadOnlyList<UnitAttribute> UnitAttributes { get; init; } = [];

    protected override void Do() => Player.State.Attributes.TryApply(UnitAttributes);
}

public sealed class RemovePlayerAttributesAction : WorldStep
{
    public IReadOnlyList<UnitAttribute> UnitAttributes { get; init; } = [];

    protected override void Do() => Player.State.Attributes.TryRemove(UnitAttributes);
}

/// Brings another hero of the squad into play.
public sealed class ChangePlayerAction : WorldStep
{
    /// The hero; none: whoever comes next and can.
    public CharacterId? Character { get; init; }

    protected override void Do()
    {
        var squad = Service<IHeroesSquadService>();
        if (Character is not null)
            squad.TrySelectMember(Character);
        else
        {
            var others = squad
                .Members.SkipWhile(member => !member.IsSelected)
                .Concat(squad.Members.TakeWhile(member => !member.IsSelected))
                .ToList();
            _ = others.Exists(next => squad.TrySelectMember(next.CharacterId) == SelectSquadHeroResponse.Success);
        }
    }
}

public sealed class EquipWeaponAction : WorldStep
{
    public required WeaponPreset WeaponPreset { get; init; }

    protected override void Do()
    {
        var weapons = Player.Weapons;
        weapons.CleanDroppedWeapon(); // what was lent before
        if (weapons.IsEquipped)
            weapons.DropCurrentWeapon(destroy: true, Vector3.Zero, startTriggers: true);
        weapons.EquipWeapon(WeaponPreset);
    }
}

/// Takes a lent weapon out of the player's hands. Whoever has a wand holds it again.
public sealed class TakeWeaponBackAction : WorldStep
{
    protected override void Do()
    {
        if (Player.Equipment is not { WandSlot: { } own })
        {
            Player.Weapons.DropCurrentWeapon(destroy: true, Vector3.Zero, startTriggers: true);
            return;
        }
        own.Unequip();
        own.Equip();
    }
}

/// Lets a unit use a skill, and lasts as long as that.
public sealed class PlaySkillAction : WorldStep
{
    /// The player uses it; otherwise whoever the interaction belongs to.
    public bool IsUnitPlayer { get; init; }
    public ActiveSkillModel? Skill { get; init; }

    public override async Task Invoke(CancellationToken cancellationToken)
    {
        if ((IsUnitPlayer ? Player : Owner) is not { CombatManager.ActiveSkills: { } skills } || Skill is null)
            return;
        var used = skills.Add(Skill);
        used.Use(ButtonState.None, []);
        await Wait.While(() => used.Status == SkillStatus.Running).With(cancellationToken);
    }
}

public sealed class PlaySlowMotionAction : WorldStep
{
    public required GameEffectPreset SlowMotionPreset { get; init; }

    public override async Task Invoke(CancellationToken cancellationToken)
    {
        Player.Animator.Camera.SlowMotion(SlowMotionPreset.SlowMotionConfig);
        await Wait.Seconds(SlowMotionPreset.SlowMotionConfig.Duration).With(cancellationToken);
    }
}

/// Plays an animation and lasts as long as that, unless nobody waits. Where the interaction belongs to nobody, the player moves.
public sealed class PlayAnimationAction : WorldStep
{
    public required AnimatorTriggerInfo Animation { get; init; }
    public bool SkipDuration { get; init; }

    public override async Task Invoke(CancellationToken cancellationToken)
    {
        var seconds = (Owner ?? Player).Animator.SetTrigger(Animation);
        if (!SkipDuration)
            await Wait.Seconds(seconds).With(cancellationToken);
    }
}

/// Lets all enemies hold still, or go on. They go on also when the interaction is broken off.
public sealed class SetActiveEnemyAction : WorldStep
{
    private static readonly EnemiesAtRest Still = new();

    public bool Activate { get; init; }

    public override Task Invoke(CancellationToken cancellationToken)
    {
        Still.Dispose();
        if (Activate)
            return Task.CompletedTask;
        Still.Hold(Service<IActiveEnemyProvider>().ActiveEnemy);
        cancellationToken.Register(Still.Dispose);
        return Task.CompletedTask;
    }
}

/// Calls those who wait for it to a fight, or calls it off.
public sealed class SetActiveSingleWaveAction : WorldStep
{
    public bool Activate { get; init; }

    protected override void Do()
    {
        if (Activate)
            Service<ISignalObserver>().Fire(new StartSingleWaveSignal());
        else
            Service<ISignalObserver>().Fire(new StopSingleWaveSignal());
    }
}

/// Brings one enemy, who is gone when the player is far away.
public sealed class SpawnEnemyAction : WorldStep
{
    private LonelyEnemy? _enemy;

    public required UnitPreset Preset { get; init; }
    public required SceneObject RootObject { get; init; }

    /// Metres to the player at which the enemy goes; at 0 they stay.
    public float DespawnDistance { get; init; }

    public override void Cleanup() => _enemy?.Dispose();

    protected override void Do()
    {
        var helper = new EnemySpawnHelper(
            Service<IUnitFactory>(),
            Service<IBotsBrainConfigStorage>(),
            Service<IBotsBrainProvider>(),
            Service<IBotsBrainFactory>()
        );
        _enemy = new(helper, Service<IPlayerProvider>());
        _enemy.Spawn(Preset, RootObject, DespawnDistance);
    }
}
