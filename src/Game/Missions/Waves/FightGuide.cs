using Art.City;

namespace Korrin.Missions;

/// Leads the player to a fight and to its remaining enemies. Enemies who fell off a pier or a roof, or who moved too far away, are brought
/// back. Enemies who have lost the player are sent to them. A fight that the player is to come upon has no mark until its enemies have
/// noticed the player.
public sealed class FightGuide(
    WavesFight fight,
    TaskMark mark,
    IPlayerProvider playerProvider,
    IPointsOfInterestStorage points,
    float markDistance,
    bool isComeUpon = false
)
{
    /// Metres to the middle of the fight or to the nearest enemy within which the player begins to take part.
    private const float There = 16;

    /// Metres to both from which the player takes part no longer.
    private const float Apart = 26;

    /// Metres to the middle from which the player has left the fight, even with enemies following.
    private const float Gone = 70;

    /// Metres to the nearest enemy from which the player has nobody to attack.
    private const float Alone = 13;

    /// Metres within which the player sees a remaining enemy who does not come, because the enemy is stunned, stuck behind a corner, or
    /// cannot move.
    private const float Asleep = 5;

    /// Seconds: between two checks, without an enemy to attack, for an enemy in the water, and for an enemy who has lost the player.
    private const float Step = 0.25f;
    private const float Search = 3;
    private const float Swim = 2;
    private const float Doze = 7;

    /// Metres that the fight has to move before its mark follows.
    private const float Elsewhere = 6;

    /// Metres to the side and below the fight from where enemies do not find their way back. To the side they may follow the player.
    private const float Leash = 50;
    private const float Fallen = 14;

    /// Metres between enemies who are brought back, and from the middle to those for whom there is no room.
    private const float Room = 1;
    private const float Beside = 1.5f;

    /// Seconds for which a boss, and enemies who are fighting already, wait for the first step of a player who has just arrived.
    private const float Courtesy = 4;

    /// Seconds for which enemies wait who have not begun to fight. By then they have said all their lines.
    private const float SecondsBeforeFight = 9;

    private readonly CoroutineContainer _watch = new();
    private readonly Dictionary<IUnit, float> _lost = [];
    private readonly Dictionary<IUnit, float> _dozing = [];
    private IPointOfInterest? _last;
    private IUnit? _marked;
    private bool _isNoticed;
    private float _waited;

    /// Raised once, when the first enemy begins to attack the player.
    public event Action? PlayerNoticed;

    public void Start(Vector3 middle) => _watch.Start(Watch(middle));

    public void Stop()
    {
        _watch.Stop();
        mark.Hide();
        Point(null);
    }

    private Routine Watch(Vector3 middle)
    {
        var where = new PointOfInterestDynamicPositionProvider(middle, Vector3.Up);
        var isThere = false;
        var alone = 0f;
        while (true)
        {
            if (playerProvider.Unit is { IsExist: true } player)
            {
                var enemies = fight.AliveEnemies;
                foreach (var enemy in enemies)
                    FetchBack(enemy, middle, player);
                Follow(where, enemies);
                TellWhoNotices(enemies);
                var nearest = fight.Nearest;
                var toMiddle = Vector3.Distance(player.Body.Position, middle);
                var toNearest = nearest is null ? float.MaxValue : Vector3.Distance(player.Body.Position, nearest.Body.Position);
                WaitForFirstStep(player, toMiddle < Apart, enemies);
                isThere = toMiddle < Gone && MathF.Min(toMiddle, toNearest) < (isThere ? Apart : There);
                if (isThere && _isNoticed && EnemyBehaviourUtility.IsValidTargetState(player))
                    Wake(enemies, player);
                mark.Show(
                    !isThere && toMiddle < markDistance && (_isNoticed || !isComeUpon),
                    () => new MissionPointOfInterest(where, IndicatorType.Fight),
                    () => _isNoticed ? fight.Progress : null
                );
                var comes =
                    !_isNoticed
                    || enemies.Any(enemy => enemy.State.HasAgro) && nearest?.HasAttribute(UnitAttributesUtility.StaticUnit) != true;
                var reach = comes ? Alone : Asleep;
                alone = isThere && nearest is not null && toNearest > reach ? alone + Step : 0;
                if (!isThere || toNearest < reach || nearest is null || IsOutOfReach(nearest))
                    Point(null);
                else if (alone > Search)
                    Point(nearest);
            }
            yield return Wait.Seconds(Step);
        }
    }

    /// True for an invulnerable boss who has not called any helpers yet.
    private static bool IsOutOfReach(IUnit nearest) => nearest.HasAttribute(UnitAttributesUtility.Boss) && !nearest.CanBeBeaten();

    /// Moves the mark to the enemies' present place.
    private static void Follow(PointOfInterestDynamicPositionProvider where, IReadOnlyList<IUnit> enemies)
    {
        if (enemies.Count == 0)
            return;
        var center = enemies.Aggregate(Vector3.Zero, (sum, enemy) => sum + enemy.Body.Position) / enemies.Count;
        if (Vector3.Distance(center, where.PurePosition) > Elsewhere)
            where.Position = center;
    }

    private void TellWhoNotices(IReadOnlyList<IUnit> enemies)
    {
        if (_isNoticed || !enemies.Any(enemy => enemy.State.HasAgro))
            return;
        _isNoticed = true;
        PlayerNoticed?.Invoke();
    }

    private void WaitForFirstStep(IUnit player, bool isNear, IReadOnlyList<IUnit> enemies)
    {
        var waits =
            isNear
            && player.HasAttribute(UnitAttributesUtility.JustSpawned)
            && !player.HasAttribute(UnitAttributesUtility.CinematicPlaying);
        _waited = waits ? _waited + Step : 0;
        var isFight = enemies.Any(enemy => enemy.State.HasAgro || enemy.HasAttribute(UnitAttributesUtility.Boss));
        if (_waited >= (isFight ? Courtesy : SecondsBeforeFight))
            player.State.Attributes.TryRemove(UnitAttributesUtility.JustSpawned);
    }

    /// Sends enemies to the player who have fought before and have lost their target. When nobody fights, it sends all.
    private void Wake(IReadOnlyList<IUnit> enemies, IUnit player)
    {
        var isQuiet = !enemies.Any(enemy => enemy.State.HasAgro);
        foreach (var enemy in enemies)
        {
            if (enemy is not { CanMove: true, EnemyController: { EnableAI: true, Data: { IsInitialized: true } mind } })
                continue;
            if (mind.Target is not null)
                _dozing[enemy] = 0;
            else if (isQuiet || _dozing.ContainsKey(enemy))
                _dozing[enemy] = _dozing.GetValueOrDefault(enemy) + Step;
            if (_dozing.GetValueOrDefault(enemy) < Doze)
                continue;
            mind.AddTarget(player);
        }
    }

    private void FetchBack(IUnit enemy, Vector3 middle, IUnit player)
    {
        var height = enemy.Body.Position.Y;
        var isBesidePlayer =
            Vector3.Distance(player.Body.Position, enemy.Body.Position) < There && Vector3.Distance(player.Body.Position, middle) < Gone;
        var isLost =
            Vector3.Distance(enemy.Body.Position.Flat, middle.Flat) > Leash && !isBesidePlayer
            || height < middle.Y - Fallen
            || height < Surroundings.SeaLevel && middle.Y > Surroundings.SeaLevel;
        _lost[enemy] = isLost ? _lost.GetValueOrDefault(enemy) + Step : 0;
        if (_lost[enemy] < Swim)
            return;
        _lost[enemy] = 0;
        enemy.Body.Velocity = Vector3.Zero; // a fast fall would go on through the ground
        var back = Navigation.TryFindPoint(middle, Alone, Areas.All, out var dry) ? dry : middle;
        if (!HasRoom(back) && FreeGround.TryFind(back, Vector3.Forward, Beside, out var free, HasRoom))
            back = free;
        enemy.Body.Transform.Position = back;
        enemy.EnemyController!.ForceUpdateBehaviour();

        bool HasRoom(Vector3 place) =>
            !fight.AliveEnemies.Any(other => other != enemy && Vector3.Distance(other.Body.Position, place) < Room);
    }

    private void Point(IUnit? enemy)
    {
        if (enemy == _marked)
            return;
        _marked = enemy;
        points.Remove(_last);
        _last = enemy is null
            ? null
            : new MissionPointOfInterest(
                new PointOfInterestTransformPositionProvider(enemy.Body.Transform, Vector3.Up),
                IndicatorType.Fight, // also on the screen: an enemy who stands still among passers-by is hard to find
                showBeacon: false
            );
        if (_last is not null)
            points.Add(_last);
    }
}
