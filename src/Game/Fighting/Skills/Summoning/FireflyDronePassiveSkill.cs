/*
 * Keeps a group of summoned drones in step with battle and with the unit's stats. OnTick drives
 * it: two timers, of which one is reset while the other runs, delay the spawn after a fight begins
 * and the removal after it ends. The field _spawned holds the stats that the present drones were
 * made with; null means that there are none. Spawning and despawning check it first, so repeating
 * either call on later ticks does nothing.
 */
using static Korrin.Units.CoreUnit.StatsUtility;

namespace Korrin.Units.CoreUnit.Skills;

public sealed class FireflyDronePassiveSkillModel : PassiveSkillModel
{
    public required FireflyDroneModel FireflyDroneModel { get; init; }

    public override IPassiveSkill CreateSkill(IUnit unit, Container container) => container.Make<FireflyDronePassiveSkill>(unit, this);
}

/// Releases small drones as long as the hero fights.
public sealed class FireflyDronePassiveSkill(IUnit unit, FireflyDronePassiveSkillModel model, ISummonsManager summonsManager)
    : AbstractPassiveSkill<FireflyDronePassiveSkillModel>(model, unit)
{
    /// Degrees between the first and the last drone, around the hero's front.
    private const float Arc = 180;

    /// Metres above the hero's feet where the search for the ground starts, and metres down from there.
    private const float AboveFeet = 1;
    private const float Down = 60;

    private (int Count, float ExtraDamage, bool HasRocket)? _spawned;
    private float _inBattleTime;
    private float _notInBattleTime;

    /// <summary>
    /// The stat counts additional drones: 0 gives one drone, 2 gives three.
    /// </summary>
    private (int Count, float ExtraDamage, bool HasRocket) Wanted =>
        ((int)StatOf(GADGET_FIREFLY_DRONE_COUNT) + 1, StatOf(GADGET_FIREFLY_DRONE_STRENGTH), StatOf(GADGET_FIREFLY_DRONE_ROCKET_SHOT) > 0);

    protected override void EnableOnUnit() { }

    protected override void DisableOnUnit() => DespawnDrones();

    protected override void OnTick(float step)
    {
        // The drones of an attempt that was lost are gone. The next fight needs new ones.
        if (_spawned is not null && !summonsManager.Has<FireflyDroneModel>())
            (_spawned, _inBattleTime) = (null, 0);
        // Changed stats replace the drones at once, without the spawn delay. Despawning has to
        // come first, because SpawnDrones returns while _spawned is set.
        if (_spawned is { } spawned && spawned != Wanted)
        {
            DespawnDrones();
            SpawnDrones();
        }
        if (Unit.State.InBattle.CurrentValue)
        {
            if (_inBattleTime >= Model.FireflyDroneModel.SpawnDelay)
                SpawnDrones();
            _notInBattleTime = 0;
            _inBattleTime = _inBattleTime + step;
        }
        else
        {
            if (_notInBattleTime >= Model.FireflyDroneModel.DespawnDelay)
                DespawnDrones();
            _inBattleTime = 0;
            _notInBattleTime = _notInBattleTime + step;
        }
    }

    private float StatOf(string name) => Unit.Stats.GetStat(name);

    private void SpawnDrones()
    {
        if (_spawned is not null)
            return;
        var wanted = Wanted;
        var drone = Model.FireflyDroneModel with { ExtraDamage = wanted.ExtraDamage, IsRocketShotAvailable = wanted.HasRocket };
        for (var i = 0; i < wanted.Count; i++)
        {
            // Spreads the drones evenly: three stand at -90, 0 and 90 degrees. A single one goes
            // to the front, which also avoids a division by zero.
            var angle = wanted.Count == 1 ? 0 : Arc * i / (wanted.Count - 1) - Arc / 2;
            if (!Ground.TryFind(Unit.Body.Position + Unit.Body.Forward.Turned(angle), AboveFeet, Down - AboveFeet, out var floor))
                continue;
            summonsManager.Spawn(floor.Point, Unit.Body.Transform.Rotation, drone, Unit);
            // Set once a drone has found ground. If none does, it stays null and the next tick in
            // battle tries again.
            _spawned = wanted;
        }
    }

    private void DespawnDrones()
    {
        if (_spawned is null)
            return;
        _spawned = null;
        summonsManager.DestroyAll<FireflyDroneModel>();
    }
}
