namespace Korrin.Units.CoreUnit.Skills;

/// The flight of one shield: out of the hand and back. Whatever ends the flight, the shield returns to its pool and the one on the arm is
/// shown again.
public sealed class ShieldFlight(IUnit unit, AbstractShieldSkillModel model)
{
    /// Seconds after which the flight ends, even when the shield has not returned.
    private const float Longest = 4;

    /// Real seconds that a shield may go on flying after its skill has ended.
    private const float Afterwards = 3;

    /// Turns a second.
    private const float Spin = 3;

    /// The number of steps for measuring the length of a curved flight.
    private const int WaySteps = 12;

    private readonly CoroutineContainer _way = new();
    private readonly CoroutineContainer _end = new();
    private readonly Transform? _carried = unit.Animator.Bones.GetBone(model.ShieldPath);
    private SimplePoolableElement? _shield;

    /// Raised with the units that the shield has hit.
    public event Action<List<IUnit>>? OnHit;

    public bool IsFlying => _shield is not null;
    public Vector3 Position => _shield?.Transform.Position ?? unit.Body.ColliderCenter;

    /// The part of the shield that does damage. It hits nobody until StartCheckHit is called.
    public ObjectLongAttack? Edge => _shield?.Get<ObjectLongAttack>();

    private Vector3 Hand => unit.Animator.Bones.GetBone(HumanBone.LeftHand).Position;

    public void Start(Func<ShieldFlight, Routine> way)
    {
        Stop();
        var from = new Place((_carried ?? unit.Body.Transform).Position, unit.Body.Transform.Rotation);
        _shield = PoolsManager.Instance?.RetrieveElement<SimplePoolableElement, Place>(
            model.SkinnedPoolableElementPreset.GetPoolableElement(unit.Animator.CharacterSkinId),
            from,
            static (shield, place) => shield.Transform.Place = place
        );
        if (_shield is null)
            return;
        Edge?.InitUnit(unit);
        Edge?.SetMaxTimeSinceLastHit(model.LongAttackCheckTime);
        Edge?.DamageSending += TellHit;
        _carried?.SceneObject.IsActive = false;
        _way.Start(ThereAndBack(way(this)));
    }

    public void Stop()
    {
        _way.Stop();
        if (_carried.IsAlive)
            _carried.SceneObject.IsActive = true;
        if (_shield is { IsAlive: true } shield)
        {
            var edge = shield.Get<ObjectLongAttack>();
            edge.StopCheckHit();
            edge.DamageSending -= TellHit;
            edge.InitUnit(null);
            shield.ReturnToPool();
        }
        _shield = null;
    }

    /// Leaves a flying shield some time to come back after its skill has ended.
    public void EndSoon()
    {
        if (unit is not { IsExist: true, IsActive: true })
            Stop();
        else if (IsFlying)
            _end.Start(StopLate());
    }

    /// Flies to a goal, which may move.
    public Routine FlyTo(Func<Vector3> goal)
    {
        for (var time = 0f; _shield is { IsAlive: true } && time < Longest; time += Clock.Delta)
        {
            var step = model.ShieldSpeed * Clock.Delta;
            Move(Vector3.MoveTowards(Position, goal(), step));
            if (Vector3.Distance(Position, goal()) <= step)
                yield break;
            yield return Wait.Frame;
        }
    }

    /// Flies to the goal along a curve to the side.
    public Routine FlyRound(Vector3 ahead, Vector3 aside, Func<Vector3> goal)
    {
        var start = Position;
        var seconds = BezierCurvePathUtility.GetPathLength(start, start + ahead, start + aside, goal(), WaySteps) / model.ShieldSpeed;
        for (var time = 0f; _shield is { IsAlive: true } && time < seconds; time += Clock.Delta)
        {
            Move(BezierCurvePathUtility.CalculatePathPoint(start, start + ahead, start + aside, goal(), time / seconds));
            yield return Wait.Frame;
        }
    }

    private void TellHit(List<IUnit> units) => OnHit?.Invoke(units);

    private void Move(Vector3 to) =>
        _shield!.Transform.Place = new(to, _shield.Transform.Rotation * Quaternion.Angles(0, 0, 360 * Spin * Clock.Delta));

    private Routine ThereAndBack(Routine way)
    {
        yield return Wait.For(way);
        yield return Wait.For(FlyTo(() => Hand));
        Stop();
    }

    private Routine StopLate()
    {
        yield return Wait.RealSeconds(Afterwards);
        if (IsFlying)
            Stop();
    }
}
