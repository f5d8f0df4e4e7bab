using Korrin.Common.Metagame.Configuration.Data;

namespace Korrin.ProvingGround;

/// A random fight to the end: a yard with walls, a hero who fights back, perhaps with friends, and random enemies.
public sealed class Brawl : IAdditionalUnitSpawner
{
    private const float PressSeconds = 0.3f;
    private const float Reach = 1.6f;
    private const float YardSize = 100;

    private static readonly string[] Everybody =
    [
        "Clerk",
        "Stapler",
        "Notary",
        "Bailiff",
        "Understudy",
        "Juggler",
        "Perfumer",
        "Popper",
        "Whirler",
        "Digger",
        "Hopper",
        "Flarer",
        "Foreman",
        "Steward",
        "Lampman",
        "Heap",
        "SmallHeap",
        "Ballast",
        "Vuzoded",
        "Zezizer",
    ];

    /// Enemies that are left out, because nobody could get past them between the walls.
    private static readonly string[] Machines = ["Vuzoded", "Zezizer"];

    private static readonly string[] Heroes =
    [
        "Zidavo",
        "Vezi",
        "Ruvizuri",
        "Vuvivor",
        "Zarirovid",
        "RidiVir",
        "Ruror",
        "HackerGirl",
        "WizardMain",
        "WizardGirl",
        "WizardBoy",
        "WizardCompanion",
    ];
    private static readonly string[] Friends = [.. Heroes, "MrProviso", "MadameDaCapo"];

    /// The other buttons that a hero presses between attacks, with a chance of one in `TrickChance` each time.
    private const int TrickChance = 6;
    private static readonly string[] Tricks = ["Web", "Throw", "WebZip", "Special", "Gadget", "Jump", "Evade", "Ultimate"];

    private static readonly Lazy<GameConfig> Config = new(GameConfigFiles.Load);

    private readonly Lab _lab;
    private readonly IBotsBrain _brain;
    private readonly NavMeshMovement _path;
    private readonly Random _dice;
    private string? _held;
    private double _nextPress;

    public Brawl(Random dice)
    {
        _dice = dice;
        Arena.Build(DrawWalls(dice));
        _lab = new() { TeachesFighting = true };
        Hero = _lab.MakeHero(Heroes[dice.Next(Heroes.Length)], Vector3.Zero);
        Hero.State.Attributes.TryApply(UnitAttributesUtility.FlightDisabled); // a flying hero would never end the fight
        _path = new(Hero);
        Scenes.Services.Get<IBotTargetsStorage>().Add(Hero);
        _brain = Scenes.Services.Get<IBotsBrainFactory>().Create();
        Scenes.Services.Get<IBotsBrainProvider>().Add(_brain);
        _brain.SetPlay(true);
        for (var count = dice.Next(0, 3); count > 0; count--)
            AddFriend(Friends[dice.Next(Friends.Length)], dice);
        for (var count = dice.Next(1, 13); count > 0; count--)
        {
            var kind = Everybody[dice.Next(Everybody.Length)];
            // A boss who is already there is not added again, because there is only one of each.
            if (!Enemies.Exists(enemy => enemy.HasAttribute(UnitAttributesUtility.Boss) && enemy.Stats.Preset.Id == kind))
                AddEnemy(kind, dice);
        }
    }

    public IUnit Hero { get; }
    public List<IUnit> Enemies { get; } = [];
    public bool IsOver => Hero.State.IsDead || Enemies.TrueForAll(enemy => !enemy.IsExist || enemy.State.IsDead);

    /// Controls the hero. Call it before each update. He runs to the nearest enemy who can be hurt, mostly uses basic attacks, and tries
    /// all his skills.
    public void Play()
    {
        var nearest = Enemies
            .Where(enemy => enemy is { IsExist: true, State.IsDead: false })
            .MinBy(enemy => Hero.DistanceBetweenCenters(enemy) + (enemy.HasAttribute(UnitAttributesUtility.Invulnerable) ? YardSize : 0));
        if (nearest is null || Hero.State.IsDead)
            return;
        var way = (nearest.Body.Position - Hero.Body.Position).FromAbove;
        // The path leads around the walls.
        var ahead = (_path.GetNextAgentPosition(nearest.Body.Position) - Hero.Body.Position).FromAbove;
        _lab.Camera.Look((ahead.Length() > 0.1f ? ahead : way).Normalized.OnGround);
        var isBusy = Hero.CombatManager.ActiveSkills!.HasRunningSkill;
        _lab.Drive(Hero, !isBusy && way.Length() > Reach + nearest.Body.Radius ? Vector2.UnitY : Vector2.Zero);
        if (Clock.Now < _nextPress)
            return;
        _nextPress = Clock.Now + PressSeconds;
        if (_held is not null)
            Release();
        else if (_dice.Next(TrickChance) == 0)
            Try(Tricks[_dice.Next(Tricks.Length)]);
        else if (way.Length() <= Reach * 2)
            Send("Attack", ButtonState.Press);
    }

    private void Try(string trick)
    {
        Hero.State.SetSkillEnergy(100);
        Send(trick, ButtonState.Press);
        _held = trick;
        if (_dice.Next(2) == 0)
            return;
        Send(trick, ButtonState.Hold);
        _nextPress = Clock.Now + _dice.Between(0.3f, 3);
    }

    private void Release()
    {
        Send(_held!, ButtonState.Release);
        _held = null;
    }

    private void Send(string button, ButtonState state) => Hero.CombatManager.SkillTaskManager!.HandleEvent(button, state, 0);

    /// Adds the units that a skill calls.
    public void TrySpawnAdditionalUnits(SpawnAdditionalUnitsConfig call)
    {
        for (var i = 0; i < call.UnitPresets.Count; i++)
        {
            var unit = Add(
                call.UnitPresets[i],
                call.SpawnScheme.GetSpawnPosition(call.Position, call.Rotation, i, call.UnitPresets.Count, addRandomOffset: false).Position
            );
            call.OnUnitCreated?.Invoke(unit);
        }
    }

    private static (Vector3, Vector3)[] DrawWalls(Random dice)
    {
        var walls = new (Vector3, Vector3)[dice.Next(0, 9)];
        for (var i = 0; i < walls.Length; i++)
        {
            var place = Vector3.Forward.Turned(dice.Next(360)) * dice.Between(5, 18);
            walls[i] = (place + Vector3.Up * 1.5f, new(dice.Between(1, 6), 3, dice.Between(1, 6)));
        }
        return walls;
    }

    private static void AddFriend(string kind, Random dice) =>
        Scenes
            .Services.Get<ICompanionsManager>()
            .Spawn(
                new()
                {
                    Preset = Assets.Load<UnitPreset>($"Units/Companions/{kind}"),
                    Lifetime = 0,
                    SpawnPosition = Vector3.Forward.Turned(dice.Next(360)) * 2,
                }
            );

    private void AddEnemy(string kind, Random dice)
    {
        var map = NavMeshUtility.HumanoidMap;
        var (nearest, farthest) = Machines.Contains(kind) ? (24, 26) : (5, 20);
        Vector3 place;
        do place = Vector3.Forward.Turned(dice.Next(360)) * dice.Between(nearest, farthest);
        while (!map.TryFindPoint(place, 1, NavMeshUtility.Walkable, out place));
        Add(Assets.Load<UnitPreset>($"Units/Enemies/{kind}"), place);
    }

    private IUnit Add(UnitPreset kind, Vector3 place)
    {
        var enemy = _lab.SpawnEnemy(kind, place, Quaternion.Identity, _brain.Id, null, this, true);
        enemy.EnemyController!.SetSpawnPosition(place, Quaternion.Identity);
        enemy.EnemyController.EnableAI = true;
        enemy.State.InitHealthLimit(
            (int)
                Config
                    .Value.EnemySet.GetEnemyStatsConfig(new(kind.Id))
                    .GetEnemyLevelStatsConfig(0)
                    .Stats.Find(stat => stat.Name == "baseHealth")!
                    .Value
        );
        foreach (var skill in kind.Skills.PassiveSkills)
            enemy.CombatManager.PassiveSkills!.Add(skill);
        Enemies.Add(enemy);
        return enemy;
    }
}
