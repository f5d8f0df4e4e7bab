using System.Collections;
using System.Reflection;

namespace Korrin.Units;

/// One movement of the hero, and the attack that belongs to it.
public sealed record FilmBeat(AnimatorTriggerInfo Movement, DamageObject? Blow = null);

/// The demonstration of a skill. It is derived from the skill's model, so that it exists for every skill and always matches it.
public sealed class SkillFilm
{
    private const int MostBeats = 5;
    private const int Deepest = 3;

    /// Properties with these words in their names contain the victim's animations.
    private static readonly string[] VictimsWords = ["Enemy", "Launched", "Lifted", "Levitation", "HitInAir", "Fail", "Spirit", "Trail"];

    private readonly List<FilmBeat> _beats = [];
    private readonly SkillManner _manner;

    /// An attack that the model lists before any movement.
    private DamageObject? _early;

    private SkillFilm(ActiveSkillModel model)
    {
        _manner = model.Manner;
        Thrown = model.Thrown;
        ThrowsVictim = model is VeziThrowEnemySkillModel;
        (Shield, ThrownAt) = model is AbstractShieldSkillModel shield
            ? (shield.ShieldPath, shield.ShieldMoveAnimationEvent)
            : (null, AnimatorEventsConfig.THROW);
        if (model is WizardUnsupportedFlightSkillModel { FlightEffect: { } light })
        {
            Light = light;
            _beats.Add(new(new()));
            return;
        }
        Read(model, 0);
        if (!IsBlow && _beats.Count > 0 && model is not EvadeSkillModel)
            _beats[^1] = _beats[^1] with { Blow = _early ?? (_manner == SkillManner.Attack ? new() : null) };
    }

    public IReadOnlyList<FilmBeat> Beats => _beats;

    public bool IsBlow => _beats.Exists(beat => beat.Blow is not null);

    /// Whether the skill moves the hero to another place.
    public bool IsWay => !IsBlow && _manner != SkillManner.OnTheSpot;
    public bool HasThread => IsBlow && _manner == SkillManner.Thread;

    /// The effect that replaces the hero during the movement.
    public EffectId? Light { get; }

    /// The object that is lifted or pulled, and thrown at an event of the animation.
    public PoolableElementId? Thrown { get; }
    public bool ThrowsVictim { get; }

    /// The animation event at which the object is thrown.
    public string ThrownAt { get; }

    /// The bone of the shield on the arm. The shield is hidden while it flies.
    public string? Shield { get; }

    /// Whether it is a melee skill.
    public bool IsNear => IsBlow && (ThrowsVictim || _manner is not (SkillManner.Ranged or SkillManner.Thread));
    public bool IsHigh => _manner == SkillManner.Leap;

    /// Creates the demonstration of a skill; null for skills that only improve others.
    public static SkillFilm? Of(IEnumerable<ActiveSkillModel> models) =>
        models.Select(model => new SkillFilm(model)).FirstOrDefault(film => film.Beats.Count > 0);

    private void Read(object part, int depth)
    {
        foreach (var property in part.GetType().GetProperties(BindingFlags.Public | BindingFlags.Instance))
            if (
                property is { CanWrite: true }
                && property.GetIndexParameters().Length == 0
                // Ranged skills dash only to distant objects, so their dash is left out.
                && (_manner != SkillManner.Ranged || property.PropertyType != typeof(DashConfig))
                && !Array.Exists(VictimsWords, word => property.Name.Contains(word, StringComparison.Ordinal))
            )
                Take(property.GetValue(part), depth);
    }

    private void Take(object? value, int depth)
    {
        if (_beats.Count >= MostBeats)
            return;
        switch (value)
        {
            case AnimatorTriggerInfo { ParameterName.Length: > 0 } movement:
                _beats.Add(new(movement));
                break;
            case AnimatorTriggerInfo or string:
                break;
            case DamageObject { AttackTrigger.ParameterName.Length: > 0 } blow:
                _beats.Add(new(blow.AttackTrigger, blow));
                break;
            case DamageObject blow:
                if (_beats is [.., { Blow: null } last])
                    _beats[^1] = last with { Blow = blow };
                else
                    _early ??= blow;
                break;
            // One variant is enough.
            case IDictionary { Count: > 0 } variants:
                Take(variants.Values.Cast<object>().First(), depth);
                break;
            case IEnumerable row:
                foreach (var item in row)
                    Take(item, depth);
                break;
            case { } inner
                when depth < Deepest
                    && inner.GetType() is { IsClass: true, Namespace: { } space }
                    && space.StartsWith("Korrin.Units", StringComparison.Ordinal):
                Read(inner, depth + 1);
                break;
        }
    }
}
