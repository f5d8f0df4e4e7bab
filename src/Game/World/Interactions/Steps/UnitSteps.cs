namespace Korrin.World.InteractableEnvironment;

/// Gives the player attributes until `RemovePlayerAttributesAction` removes them.
public sealed class AddPlayerAttributesAction : WorldStep, ITakes
{
    private IUnit? _changed;

    public IReadOnlyList<UnitAttribute> UnitAttributes { get; init; } = [];

    public Takeable What => Takeable.Attributes;

    public void Revert() => _changed?.State.Attributes.TryRemove(UnitAttributes);

    protected override void Do() => (_changed = Player).State.Attributes.TryApply(UnitAttributes);
}

public sealed class RemovePlayerAttributesAction : WorldStep, ITakes
{
    public IReadOnlyList<UnitAttribute> UnitAttributes { get; init; } = [];

    public Takeable What => Takeable.Attributes;
    public bool Returns => true;

    protected override void Do() => Player.State.Attributes.TryRemove(UnitAttributes);
}

/// Switches to another hero of the squad.
public sealed class ChangePlayerAction : WorldStep
{
    /// The hero; null for the next one who can play.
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

/// Lends the player a weapon until `TakeWeaponBackAction` takes it back.
public sealed class EquipWeaponAction : WorldStep, ITakes
{
    private IUnit? _armed;

    public required WeaponPreset WeaponPreset { get; init; }

    public Takeable What => Takeable.Weapon;

    public void Revert()
    {
        if (_armed is { IsExist: true } player)
            TakeWeaponBackAction.TakeFrom(player);
    }

    protected override void Do()
    {
        _armed = Player;
        var weapons = _armed.Weapons;
        weapons.CleanDroppedWeapon(); // removes a weapon that was lent before
        if (weapons.IsEquipped)
            weapons.DropCurrentWeapon(destroy: true, Vector3.Zero, startTriggers: true);
        weapons.EquipWeapon(WeaponPreset);
    }
}

/// Takes a borrowed weapon from the player. A hero with a wand holds that again.
public sealed class TakeWeaponBackAction : WorldStep, ITakes
{
    public Takeable What => Takeable.Weapon;
    public bool Returns => true;

    internal static void TakeFrom(IUnit player)
    {
        if (player.Equipment is not { WandSlot: { } own })
        {
            player.Weapons.DropCurrentWeapon(destroy: true, Vector3.Zero, startTriggers: true);
            return;
        }
        own.Unequip();
        own.Equip();
    }

    protected override void Do() => TakeFrom(Player);
}

/// Lets a unit use a skill, and waits for its end. The skill ends with the interaction.
public sealed class PlaySkillAction : WorldStep
{
    /// Whether the player's hero uses the skill; otherwise the owner of the interaction does.
    public bool IsUnitPlayer { get; init; }
    public ActiveSkillModel? Skill { get; init; }

    public override async Task Invoke(CancellationToken cancellationToken)
    {
        if ((IsUnitPlayer ? Player : Owner) is not { CombatManager.ActiveSkills: { } skills } || Skill is null)
            return;
        var used = skills.Add(Skill);
        used.Use(ButtonState.None, []);
        if (await Wait.While(() => used.Status == SkillStatus.Running).Unless(cancellationToken))
            return;
        used.Interrupt();
        throw new OperationCanceledException(cancellationToken);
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

/// Plays an animation and waits for its end, unless SkipDuration is true. Without an owner the player's hero plays it.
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

/// Stops all enemies, or lets them continue.
public sealed class SetActiveEnemyAction : WorldStep, ITakes
{
    private static readonly EnemiesAtRest Still = new();

    public bool Activate { get; init; }

    public Takeable What => Takeable.Enemies;
    public bool Returns => Activate;

    public void Revert() => Still.Dispose();

    protected override void Do()
    {
        Still.Dispose();
        if (!Activate)
            Still.Hold(Service<IActiveEnemyProvider>().ActiveEnemy);
    }
}

/// Fires the signal that starts or stops a SingleWave near the player.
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

/// Creates one enemy, who is removed when the player is far away.
public sealed class SpawnEnemyAction : WorldStep
{
    private LonelyEnemy? _enemy;

    public required UnitPreset Preset { get; init; }
    public required SceneObject RootObject { get; init; }

    /// Metres to the player at which the enemy is removed; 0 keeps them.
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
