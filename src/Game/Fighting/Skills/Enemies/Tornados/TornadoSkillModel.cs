namespace Korrin.Units.CoreUnit.Skills;

/// Shared settings of whirlwind skills, in seconds.
public abstract class TornadoSkillModel : ActiveSkillModel
{
    public required PoolableElementId TornadoPoolableName { get; init; }
    public TornadoMoveSettings TornadoMoveSettings { get; init; } = new();

    /// The size of a whirlwind, as a multiple of the size of the unit that creates it.
    public float TornadoSize { get; init; } = 1;

    /// Seconds between two hits on units nearby, regardless of the number of whirlwinds.
    public float DamageTimePeriod { get; init; } = 1;
    public DamageObject Damage { get; init; } = new();
    public SoundKey? TornadoSound { get; init; }
}

/// Whirlwinds that follow a target. The last one carries the unit that created them.
internal sealed class ChasingTornados(IUnit unit, TornadoSkillModel model)
{
    private readonly List<TornadoObject> _tornados = [];

    /// Units that these whirlwinds have already made stagger. Further hits only damage them, so that they can fight or leave.
    private readonly HashSet<IUnit> _struck = [];

    public void Create(Vector3 place)
    {
        var size = model.TornadoSize * unit.Body.Transform.LocalScale.X;
        var tornado = PoolsManager.Instance?.RetrieveElement<TornadoObject, (Vector3 Place, float Size)>(
            model.TornadoPoolableName,
            (place, size),
            static (wind, with) =>
            {
                wind.Transform.AttachTo(null);
                wind.Transform.Place = new(with.Place, Quaternion.Identity);
                wind.Transform.LocalScale = new(with.Size);
                wind.SetTargetPosition(with.Place);
            }
        );
        if (tornado is null)
            return;
        tornado.SetMoveSettings(model.TornadoMoveSettings);
        _tornados.Add(tornado);
    }

    public Routine Chase(Func<IUnit?> findTarget, float seconds, Func<DamageObject> buildDamage)
    {
        var untilHit = 0f;
        for (var time = 0f; time <= seconds && findTarget() is { IsExist: true } target; time += Clock.Delta)
        {
            foreach (var tornado in _tornados)
                tornado.SetTargetPosition(target.Body.Position);
            if (untilHit <= 0)
            {
                untilHit = model.DamageTimePeriod;
                Strike(buildDamage);
            }
            untilHit -= Clock.Delta;
            Carry();
            yield return Wait.Frame;
        }
    }

    public void Remove()
    {
        foreach (var tornado in _tornados)
            tornado.ReturnToPool();
        _tornados.Clear();
        _struck.Clear();
    }

    private void Strike(Func<DamageObject> buildDamage)
    {
        var damage = buildDamage();
        var caught = _tornados.SelectMany(tornado => unit.CombatManager.GetPotentialTargets(damage, tornado.Position)).Distinct().ToList();
        foreach (var victim in caught)
        {
            var hit = buildDamage();
            if (!_struck.Add(victim))
                hit.AddAttribute(DamageAttributesUtility.DontTriggerHitReaction);
            unit.CombatManager.SendDamage(hit, [victim]);
        }
    }

    /// Moves the unit with its whirlwind. Walls stop both.
    private void Carry()
    {
        if (_tornados.Count == 0)
            return;
        var own = _tornados[^1];
        unit.Body.ForceMoveTo(own.Position);
        own.Transform.Position = unit.Body.Position;
    }
}
