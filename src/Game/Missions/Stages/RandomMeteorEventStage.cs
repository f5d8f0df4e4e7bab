/*
 * Drops meteors one after another for as long as the stage lasts. Fall is the loop behind it: it
 * waits through night time, chooses a place, lets a MeteorController fall there, waits until that
 * is marked as destroyed and then runs either GiveReward or Fight. The stage does not complete
 * itself, so the loop ends through Clear, on exit or on destruction. The current meteor and
 * enemies are kept in fields so that Clear can remove them at whatever point the loop stands.
 */
namespace Korrin.Missions;

public enum SpawnEntityType
{
    Reward,
    Enemy,
}

public sealed class SpawnEntityTypeSerializableSplitter : SerializableValuesSplitter<SpawnEntityType>;

public sealed class UnitPresetSerializableRandomizer : SerializableValuesSplitter<UnitPreset>;

/// Meteors that fall at night, again and again. Seconds are game time; the daytime does not count.
public sealed record RandomMeteorEventStageConfig : AbstractMissionStageConfig
{
    /// <summary>
    /// Used once, before the first meteor.
    /// </summary>
    public Interval SpawnDelaySeconds { get; init; } = new(20, 40);
    /// <summary>
    /// Used before each later meteor, counted from the moment the reward is collected or the fight
    /// is over.
    /// </summary>
    public Interval SpawnDelayAfterComplete { get; init; } = new(60, 120);
    /// <summary>
    /// Needs at least one point, because Fall picks one by index.
    /// </summary>
    public required IReadOnlyList<PositionId> SpawnPoints { get; init; }
    public required GameObjectAssetId MeteorId { get; init; }

    /// What a meteor contains.
    public required SpawnEntityTypeSerializableSplitter SpawnTypeProvider { get; init; }
    public required UnitPresetSerializableRandomizer RandomEnemy { get; init; }
    public required IntSerializableRandomizer RandomEnemyAmount { get; init; }

    /// How the enemies take turns in attacking; null for the general rules.
    public IBotsBrainConfig? BotsBrainConfig { get; init; }

    /// Metres from the player at which the meteor's enemies disappear; 0 keeps them.
    public float EnemyDespawnDistance { get; init; } = 30;
    public int RewardAmount { get; init; } = 500;
    public override string StageName => "Spawn meteor at random point which random spawn reward or enemy.";
}

public sealed class RandomMeteorEventStage(
    RandomMeteorEventStageConfig config,
    BaseMissionStageServicesContainer services,
    Container container,
    ITimeModeProvider timeModeProvider,
    IRewardSpawner rewardSpawner
) : AbstractMissionStage<RandomMeteorEventStageConfig>(config, services)
{
    /// Metres that a reward flies towards the player, and the radius in metres around the meteor in which enemies appear.
    private const float RewardLeap = 3;
    private const float EnemyRoom = 1.5f;

    /// Metres within which the player sees a meteor fall.
    private const float Sight = 150;

    private readonly CoroutineContainer _nights = new();
    /// <summary>
    /// Units of the current fight. Those that have died or been despawned stay listed until
    /// RemoveEnemies, and IsThere tells them apart.
    /// </summary>
    private readonly List<IUnit> _enemies = [];
    private readonly EnemySpawnWrapper _spawner = new(container.Make<EnemySpawnHelper>(), services.PlayerProvider, config.BotsBrainConfig);
    private MeteorController? _meteor;
    private PositionId? _place;
    /// <summary>
    /// Counts over the whole life of the stage and goes into the analytics as a running number.
    /// </summary>
    private int _destroyed;

    /// <summary>
    /// Without a time mode system this is false, so the wait for the next meteor does not advance.
    /// </summary>
    private bool IsNightTime => timeModeProvider.TimeModeSystem?.ActiveTimeMode == TimeMode.Night;

    protected override void OnEnter() => _nights.Start(Fall());

    protected override void OnExit(MissionStageProgressResponse response) => Clear();

    protected override Task OnDestroyAsync(MissionClearReason clearReason, CancellationToken cancellationToken)
    {
        Clear();
        return Task.CompletedTask;
    }

    private Routine Fall()
    {
        // The loop has no condition: the first pass takes a delay of 20 to 40 seconds by default,
        // later ones 60 to 120.
        for (var delay = Config.SpawnDelaySeconds; ; delay = Config.SpawnDelayAfterComplete)
        {
            yield return Wait.For(WaitForSecondsDuringNight(RandomServiceProvider.GetDefault().Range(delay.Min, delay.Max)));
            // Another place than the last one: otherwise it would look as if the same meteor had grown again.
            PositionId[] free = [.. Config.SpawnPoints.Where(point => Config.SpawnPoints.Count == 1 || !point.Equals(_place))];
            // Points in sight are preferred, but not required. With points 80, 200 and 400 metres
            // away and the nearest one just used, none of the rest is in sight, so the meteor
            // falls at either of them.
            PositionId[] seen = [.. free.Where(point => !Services.PlayerProvider.IsPlayerFar(Positions.Get(point).Position, Sight))];
            if (seen.Length > 0)
                free = seen;
            _place = free[RandomServiceProvider.GetDefault().Range(0, free.Length)];
            var target = Positions.Get(_place).Position;
            // Stored before the fall starts, so Clear can also remove a meteor that is still in
            // the air.
            _meteor = SpawnObject(Config.MeteorId, target.ToPositionConfig()).Get<MeteorController>();
            yield return Wait.For(_meteor.SpawnToPosition(target));
            var mark = () =>
                new MissionPointOfInterest(new PointOfInterestStaticPositionProvider(target), IndicatorType.Meteor, showIndicator: false);
            // Asked anew each frame, so the mark goes when a fight begins and returns after it.
            // Without a player unit it is shown.
            while (!_meteor.IsDestroyed)
            {
                Mark.Show(Player is not { State.InBattle.CurrentValue: true }, mark); // a fight has marks of its own
                yield return Wait.Frame;
            }

            Analytics.StageCompleted("Riddle", "Meteor", ++_destroyed);
            Mark.Hide();
            // Either branch is waited for, so the broken meteor stays and the next delay does not
            // begin until the reward is collected or the enemies are gone.
            if (Config.SpawnTypeProvider.GetRandomValue() == SpawnEntityType.Reward)
                yield return Wait.For(GiveReward(_meteor.Transform.Position));
            else
                yield return Wait.For(Fight(_meteor.Transform.Position));
            RemoveMeteor();
        }
    }

    private Routine WaitForSecondsDuringNight(float delay)
    {
        DevLogs.Log($"RandomMeteor: Next meteor came after {delay}sec during night time");
        yield return new WaitForSecondsWithCondition<RandomMeteorEventStage>(this, static stage => stage.IsNightTime, delay);
    }

    private async Task GiveReward(Vector3 place)
    {
        // The leap has a fixed length: with the player 10 metres east the reward lands 3 metres
        // east of the meteor, and with the player 1 metre away it lands 2 metres beyond. Without a
        // player it stays at the meteor.
        var ahead = Player is { } player ? (player.Body.Position - place).Flat.Normalized : Vector3.Zero;
        using var reward = await rewardSpawner.SpawnRewardEmitterAsync(place, Config.RewardAmount, isEarned: true);
        await reward.UseCurveAnimation(place + ahead * RewardLeap).ObserveCollectionAsync(default);
    }

    private Routine Fight(Vector3 place)
    {
        // An amount of 0 leaves the list empty, so the fight is over at once.
        for (var i = Config.RandomEnemyAmount.GetRandomValue(); i > 0; i--)
        {
            // A draw without a preset uses up its turn, so fewer enemies than the amount may
            // appear.
            if (Config.RandomEnemy.GetRandomValue() is not { } preset)
                continue;
            // The turn depends on i, so the enemies stand in different directions around the
            // meteor: three of them get 411, 274 and 137.
            var at = place + new Vector3(0, 0, EnemyRoom).Turned(i * 137);
            var look = Quaternion.Look(Player is { } player ? (player.Body.Position - at).Flat : Vector3.Forward);
            _enemies.Add(
                _spawner.Spawn(
                    preset,
                    new()
                    {
                        Id = new($"{preset.Id}"),
                        Position = at,
                        Rotation = look,
                    }
                )
            );
        }
        // Waits until the last enemy has fallen and crumbled, too.
        while (_enemies.Exists(IsThere))
        {
            // Each enemy is measured by itself, so one that is too far away goes while the others
            // fight on. Despawning does not change _enemies, which would break this loop.
            foreach (var enemy in _enemies)
                if (IsThere(enemy) && Config.EnemyDespawnDistance > 0 && IsFar(enemy))
                    _spawner.Despawn(enemy);
            yield return Wait.Frame;
        }
        RemoveEnemies();

        bool IsFar(IUnit enemy) => Services.PlayerProvider.IsPlayerFar(enemy.Body.Position, Config.EnemyDespawnDistance);
    }

    /// <summary>
    /// An enemy counts as gone as soon as its object is inactive, even if the unit still exists.
    /// IsExist comes first, so the body of a unit that is gone is not touched.
    /// </summary>
    private static bool IsThere(IUnit enemy) => enemy.IsExist && enemy.Body.Transform.SceneObject.IsActiveInScene;

    private void RemoveEnemies()
    {
        _enemies.ForEach(_spawner.Despawn);
        _enemies.Clear();
        _spawner.Dispose();
    }

    private void RemoveMeteor()
    {
        // The object may have been destroyed elsewhere, for example with its scene; then only the
        // reference is dropped.
        if (_meteor is { IsAlive: true } meteor)
            Services.GameObjectFactory.Destroy(meteor.SceneObject);
        _meteor = null;
    }

    private void Clear()
    {
        // The loop has to stop first, since it reads _meteor each frame and could add enemies
        // after they were removed.
        _nights.Stop();
        RemoveEnemies();
        RemoveMeteor();
    }
}

/// A meteor. It falls at an angle and stays until the player breaks it.
public sealed class MeteorController : SceneComponent
{
    public DesignerActions SpawnEvent { get; init; } = new();
    public DesignerActions LandEvent { get; init; } = new();

    /// Metres above the ground at which the fall starts, and degrees from the vertical.
    public Interval SpawnHeightRange { get; init; } = new(90, 130);
    public Interval SpawnVerticalAngleRange { get; init; } = new(15, 40);

    /// Seconds.
    public float SpawnDuration { get; init; } = 2.4f;
    public Curve FlyCurve { get; init; } = new(new(0, 0), new(1, 1));

    /// <summary>
    /// State of the running game, which does not belong in the saved settings of the component.
    /// </summary>
    [Newtonsoft.Json.JsonIgnore]
    public bool IsDestroyed { get; private set; }

    /// <summary>
    /// Raises the flag that Fall polls. It is not lowered again, so a meteor breaks once.
    /// </summary>
    public void SetAsDestroyed() => IsDestroyed = true;

    public Routine SpawnToPosition(Vector3 position)
    {
        // Rolled once for each fall, so the path is a straight line from there to the target.
        var from = position + GetSpawnOffset();
        SpawnEvent.Run();
        yield return Wait.For(
            CoroutineExtention.StartLerp(
                SpawnDuration,
                share => Transform.Position = Vector3.Lerp(from, position, FlyCurve.At(share).Clamped01)
            )
        );
        // Puts the meteor exactly on the target, whatever the curve ends with: an end value of
        // 0.98 would leave it 2 metres short on a path of 100.
        Transform.Position = position;
        LandEvent.Run();
    }

    public Vector3 GetSpawnOffset()
    {
        var dice = RandomServiceProvider.GetDefault();
        // The height is the length of an upright vector that is then tilted and turned to a random
        // side. A length of 100 tilted by 40 degrees starts about 77 metres up and 64 metres to
        // the side.
        return Quaternion.Angles(dice.Range(SpawnVerticalAngleRange.Min, SpawnVerticalAngleRange.Max), dice.Range(0f, 360f), 0)
            * new Vector3(0, dice.Range(SpawnHeightRange.Min, SpawnHeightRange.Max), 0);
    }
}
