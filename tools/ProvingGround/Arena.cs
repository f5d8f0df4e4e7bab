namespace Korrin.ProvingGround;

/// A yard with a few walls, a hero, and enemies with AI.
public sealed class Arena
{
    public const float Size = 60;

    private readonly Lab _lab;
    private readonly EnemyBehaviourConfig _mind;
    private readonly EnemyGroupId _group = new("Arena");

    /// Makes an arena with a hero. The lab's enemies have no skills of their own, so they attack without effect.
    public Arena(Lab lab, Vector3 heroAt)
    {
        _lab = lab;
        Hero = lab.MakeHero("Zidavo", heroAt);
        Targets.Add(Hero);
        Brain = Scenes.Services.Get<IBotsBrainFactory>().Create();
        Scenes.Services.Get<IBotsBrainProvider>().Add(Brain);
        Brain.SetPlay(true);
        _mind = (EnemyBehaviourConfig)Assets.Load<UnitPreset>("Units/Enemies/Clerk").BehaviourConfig!;
        Blow = new("Blow", Beat);
    }

    public IUnit Hero { get; }
    public IBotsBrain Brain { get; }
    public LabSkillModel Blow { get; }
    public List<IUnit> Enemies { get; } = [];
    public List<IUnit> Blows { get; } = [];
    public IBotTargetsStorage Targets => Scenes.Services.Get<IBotTargetsStorage>();

    public static void Build(params ReadOnlySpan<(Vector3 Middle, Vector3 Size)> walls)
    {
        Course.AddBox("Ground", new(0, -1, 0), new(Size * 2, 2, Size * 2), "stage").Add(new WalkableGround());
        foreach (var (middle, size) in walls)
            Course.AddBox("Wall", middle, size, "Environment");
    }

    /// Adds an enemy who faces the hero.
    public IUnit AddEnemy(Vector3 at, Func<EnemyBehaviourConfig, EnemyBehaviourConfig>? change = null)
    {
        var mind = _mind with
        {
            Series =
            [
                new()
                {
                    Skills =
                    [
                        new()
                        {
                            Skill = Blow,
                            Delay = new(0.4f, 0.7f),
                            UseSkillDistance = new(0.3f, 1),
                        },
                    ],
                },
            ],
        };
        var clerk = Assets.Load<UnitPreset>("Units/Enemies/Clerk");
        var kind = new UnitPreset
        {
            Id = clerk.Id,
            Skin = clerk.Skin,
            BaseCollider = clerk.BaseCollider,
            Movement = clerk.Movement,
            BehaviourConfig = change?.Invoke(mind) ?? mind,
        };
        var enemy = _lab.SpawnEnemy(kind, at, Quaternion.Identity, Brain.Id, _group, null, true);
        enemy.EnemyController!.SetSpawnPosition(at, Quaternion.Identity);
        enemy.Movement.LookAtTarget(Hero.Body.Transform, ignoreState: true);
        enemy.EnemyController.EnableAI = true;
        Enemies.Add(enemy);
        return enemy;
    }

    private Routine Beat(IUnit unit, object[] _)
    {
        Blows.Add(unit);
        yield return Wait.Seconds(0.8f);
    }
}
