using System.Collections;
using System.Reflection;

namespace Korrin.Units;

/// One movement of the hero, and the blow that comes of it.
public sealed record FilmBeat(AnimatorTriggerInfo Movement, DamageObject? Blow = null);

/// What a skill looks like, told from its own model: so every skill has its film, and each is true.
public sealed class SkillFilm
{
    private const int MostBeats = 5;
    private const int Deepest = 3;

    /// Words by which a model's animations are known as the victim's.
    private static readonly string[] VictimsWords = ["Enemy", "Launched", "Lifted", "Levitation", "HitInAir", "Fail", "Spirit", "Trail"];

    private readonly List<FilmBeat> _beats = [];
    private readonly SkillManner _manner;

    /// A blow that the model names before any of its movements.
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

    /// Whether it is a way to get somewhere.
    public bool IsWay => !IsBlow && _manner != SkillManner.OnTheSpot;
    public bool HasThread => IsBlow && _manner == SkillManner.Thread;

    /// What the hero is on his way, instead of himself.
    public EffectId? Light { get; }

    /// What is lifted or drawn, and flies when a movement says so.
    public PoolableElementId? Thrown { get; }
    public bool ThrowsVictim { get; }

    /// What tells that it leaves the hands.
    public string ThrownAt { get; }

    /// The bone of the shield on the arm, which is not there while it flies, and comes back.
    public string? Shield { get; }

    /// Whether it is done with fists and feet.
    public bool IsNear => IsBlow && (ThrowsVictim || _manner is not (SkillManner.Ranged or SkillManner.Thread));
    public bool IsHigh => _manner == SkillManner.Leap;

    /// Tells the film of a skill; none for skills that only make others better.
    public static SkillFilm? Of(IEnumerable<ActiveSkillModel> models) =>
        models.Select(model => new SkillFilm(model)).FirstOrDefault(film => film.Beats.Count > 0);

    private void Read(object part, int depth)
    {
        foreach (var property in part.GetType().GetProperties(BindingFlags.Public | BindingFlags.Instance))
            if (
                property is { CanWrite: true }
                && property.GetIndexParameters().Length == 0
                // Whoever throws runs only to what lies far away.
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
