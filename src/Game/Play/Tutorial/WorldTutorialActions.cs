/*
 * Switches aids on objects in the world on or off: animations, screen indicators, attached effects
 * and ground rings. Each config names its objects by tag, and the action of the same kind looks
 * them up in the registry when it executes. Turning an aid off needs the same tag as turning it
 * on, since the tag leads back to the indicator, the effects or the ring. Only the effect action
 * remembers what it has made; the others rely on the indicator service or on the objects
 * themselves.
 */
namespace Korrin.Session.Tutorial;

public sealed record ToggleAnimationActionConfig : IActionConfig
{
    public required string TargetObjectTag { get; init; }
    /// <summary>
    /// Handed to the clip player as it is, null included.
    /// </summary>
    public string? AnimationClipName { get; init; }
    public bool Play { get; init; }
}

public sealed record ToggleViewportIndicatorActionConfig : IActionConfig
{
    public required string TargetObjectTag { get; init; }
    public bool State { get; init; } = true;
    public IndicatorType IndicatorType { get; init; } = IndicatorType.ReachPoint;
}

public sealed record ToggleWorldObjectEffectActionConfig : IActionConfig
{
    public required string TargetObjectTag { get; init; }
    public bool State { get; init; } = true;
    public EffectId? EffectId { get; init; }
    public Vector3 LocalOffset { get; init; }
}

public sealed record ToggleWorldObjectHighlightActionConfig : IActionConfig
{
    public required string TargetObjectTag { get; init; }
    public bool State { get; init; } = true;
    public Material? TargetFXMaterial { get; init; }

    /// Whether the ring encloses all parts of the object, or only the first one.
    public bool TargetFXUseEnclosingBounds { get; init; } = true;

    /// Whether the effect is as wide as the object, or one metre wide.
    public bool TargetFXScaleToRenderBounds { get; init; } = true;
    public Vector3 TargetFXOffset { get; init; }

    /// Degrees a second.
    public float TargetFXRotationSpeed { get; init; } = 50;
}

/// <summary>
/// Objects that are gone or have no ClipPlayer are passed over without a warning, so a tag may
/// cover a mixed group.
/// </summary>
public sealed class ToggleAnimationAction(ITutorialTargetObjectRegistry registry) : LogicAction<ToggleAnimationActionConfig>
{
    protected override void Execute(ToggleAnimationActionConfig config)
    {
        foreach (var target in registry.FindTargetObjects(config.TargetObjectTag))
        {
            if (!target.IsAlive || target.Find<ClipPlayer>() is not { } clips)
                continue;
            if (config.Play)
                clips.Play(config.AnimationClipName);
            else
                clips.Show(0, config.AnimationClipName);
        }
    }
}

/// Adds a mark that leads to the first active object of the tag, unless a mission has marked the object already.
public sealed class ToggleViewportIndicatorAction(
    ITutorialTargetObjectRegistry registry,
    IPointsOfInterestStorage points,
    IViewportIndicatorsService viewportIndicatorsService
) : LogicAction<ToggleViewportIndicatorActionConfig>
{
    /// <summary>
    /// Sets these ids apart from those without the prefix; the tag "door" gives "tutorial_door".
    /// </summary>
    private const string IndicatorIdPrefix = "tutorial_";

    /// Metres between an object and a mark that counts as its own.
    private const float Own = 2;

    protected override void Execute(ToggleViewportIndicatorActionConfig config)
    {
        var id = IndicatorIdPrefix + config.TargetObjectTag;
        // Removal goes by id alone, so it works even when the object has since become inactive or
        // left the registry.
        if (!config.State)
            viewportIndicatorsService.RemoveIndicator(id);
        else if (registry.FindActive(config.TargetObjectTag).FirstOrDefault() is not { } target)
            DevLogs.LogWarning($"[Tutorial] No active world target registered for indicator tag '{config.TargetObjectTag}'.");
        else if (!IsMarked(target.Transform.Position))
            viewportIndicatorsService.AddIndicatorOnTransform(target.Transform, id, config.IndicatorType);
    }

    /// <summary>
    /// Only mission points that show an indicator count. A point 1.9 metres away marks the object;
    /// one at exactly 2 does not.
    /// </summary>
    private bool IsMarked(Vector3 at) =>
        points
            .GetAll()
            .Any(point =>
                point is AbstractMissionPointOfInterest { ShowIndicator: true }
                && Vector3.Distance(point.PositionProvider.Position, at) < Own
            );
}

/// Attaches an effect to each of the tag's objects.
public sealed class ToggleWorldObjectEffectAction(ITutorialTargetObjectRegistry registry, EffectsPoolsManger effectsPoolsManger)
    : LogicAction<ToggleWorldObjectEffectActionConfig>
{
    /// <summary>
    /// Effects taken from the pool, by tag. They are held here so that a later execution can give
    /// them back, which requires the same action instance to handle both.
    /// </summary>
    private readonly Dictionary<string, List<EffectPoolableElement>> _attachedEffects = [];

    protected override void Execute(ToggleWorldObjectEffectActionConfig config)
    {
        // Old effects go back first in either case, so turning a tag on twice replaces its effects
        // and does not stack them.
        Detach(config.TargetObjectTag);
        if (config.State)
            Attach(config);
    }

    /// <summary>
    /// Takes the list out of the dictionary before the effects are returned, so none is returned
    /// twice. Those no longer alive are skipped.
    /// </summary>
    private void Detach(string tag)
    {
        if (!_attachedEffects.Remove(tag, out var effects))
            return;
        foreach (var effect in effects)
            if (effect.IsAlive)
                effect.ReturnElement();
    }

    private void Attach(ToggleWorldObjectEffectActionConfig config)
    {
        // The old effects have been detached by now, so a config without an id leaves the tag with
        // none.
        if (config.EffectId is null)
        {
            DevLogs.LogWarning($"[Tutorial] Effect id is not set for world effect tag '{config.TargetObjectTag}'.");
            return;
        }
        List<EffectPoolableElement> effects = [];
        foreach (var target in registry.FindActive(config.TargetObjectTag))
        {
            var effect = effectsPoolsManger.RetrieveElement<EffectPoolableElement>(
                config.EffectId,
                element => element.Transform.AttachTo(target.Transform, Place.At(config.LocalOffset))
            );
            // When the pool yields nothing, the remaining targets go without an effect; those
            // already attached are still recorded for Detach.
            if (effect is null)
                break;
            effects.Add(effect);
        }
        if (effects.Count > 0)
            _attachedEffects[config.TargetObjectTag] = effects;
        else
            DevLogs.LogWarning($"[Tutorial] No active world target registered for effect tag '{config.TargetObjectTag}'.");
    }
}

/// Adds a turning mark on the ground below each of the tag's objects.
public sealed class ToggleWorldObjectHighlightAction(ITutorialTargetObjectRegistry registry)
    : LogicAction<ToggleWorldObjectHighlightActionConfig>
{
    /// <summary>
    /// Takes in living objects even if they are inactive, unlike the indicator and the effects,
    /// which use FindActive. A missing target is worth a warning only when the ring is to be shown.
    /// </summary>
    protected override void Execute(ToggleWorldObjectHighlightActionConfig config)
    {
        var targets = registry.FindTargetObjects(config.TargetObjectTag).Where(target => target.IsAlive).ToArray();
        if (targets.Length == 0 && config.State)
            DevLogs.LogWarning($"[Tutorial] No world target registered for highlight tag '{config.TargetObjectTag}'.");
        foreach (var target in targets)
        {
            // A ring from an earlier execution is found and used again, so an object does not gain
            // a second one.
            var mark = target.Find<TargetRing>(In.AllChildren);
            if (config.State)
                (mark ?? target.Add(new TargetRing())).Show(config);
            else
                mark?.Hide();
        }
    }
}
