/*
 * Conditions on the state of the game: features, build, daytime, scene objects, shops and found
 * items. Each config record holds the parameters, and its condition works out IsPassed anew at
 * each read. IsCurrentDaytime and IsCollectedWorldItem also subscribe to their source in the
 * constructor, call Tell on a change and let go in Dispose. The others here have no such trigger,
 * so their answer has to be asked for. Where a config has Invert, comparing the plain answer with
 * it by != turns the result round.
 */
using System.Reflection;
using R3;

namespace Korrin.Missions;

/// Whether a feature is listed in the game's configuration.
public sealed record IsFeatureEnabledConditionConfig : IConditionConfig
{
    public required string FeatureName { get; init; }
    public bool Invert { get; init; }
    public string Name => $"Is remote feature ({FeatureName}) enabled?";
}

public sealed class IsFeatureEnabledCondition(IsFeatureEnabledConditionConfig config, IGameFeaturesConfiguration features)
    : AbstractCondition
{
    /// <summary>
    /// A listed feature gives true != false, so it passes; with Invert it gives true != true and
    /// fails. An unlisted name simply counts as not enabled, so a misspelt one raises no error.
    /// </summary>
    public override bool IsPassed => features.EnabledFeatures.Contains(config.FeatureName) != config.Invert;
}

/// A feature flag of the game's configuration, with the name of its property.
public sealed record IsGameFeatureEnabledConditionConfig : IConditionConfig
{
    public required string FeatureId { get; init; }
    public bool Enabled { get; init; } = true;
    public string Name => $"Is game feature ({FeatureId}) {(Enabled ? "enabled" : "disabled")}?";
}

public sealed class IsGameFeatureEnabledCondition(IsGameFeatureEnabledConditionConfig config, IGameFeaturesConfiguration features)
    : AbstractCondition
{
    /// <summary>
    /// FeatureId has to match the name of a public property of the interface, including case, so
    /// renaming a property breaks configurations that use it. An unknown name, or a value that is
    /// not a bool, throws instead of counting as off. With Enabled false, a flag that is off
    /// passes.
    /// </summary>
    public override bool IsPassed =>
        typeof(IGameFeaturesConfiguration).GetProperty(config.FeatureId, BindingFlags.Public | BindingFlags.Instance)?.GetValue(features)
            is bool isOn
            ? isOn == config.Enabled
            : throw new ConfigurationException($"There is no game feature '{config.FeatureId}'.");
}

public sealed record IsDevelopmentBuildConditionConfig : IConditionConfig
{
    public string Name => "Is Development Build";
}

/// True when the cheat panel is available.
public sealed class IsDevelopmentBuildCondition : AbstractCondition
{
    private readonly IDevelopersPanel _panel;

    public IsDevelopmentBuildCondition(IsDevelopmentBuildConditionConfig _, IDevelopersPanel panel) => _panel = panel;

    public override bool IsPassed => _panel.IsOffered;
}

public sealed record IsCurrentDaytimeConfig : IConditionConfig
{
    public TimeMode TimeMode { get; init; }
    public string Name => $"Is current time {TimeMode}?";
}

/// True by day, or by night. In places without a time of day it is always false.
public sealed class IsCurrentDaytime : AbstractCondition
{
    private readonly IsCurrentDaytimeConfig _config;
    private readonly ITimeModeProvider _timeModeProvider;
    private readonly IDisposable? _listener;

    public IsCurrentDaytime(IsCurrentDaytimeConfig config, ITimeModeProvider timeModeProvider)
    {
        _config = config;
        _timeModeProvider = timeModeProvider;
        _listener = timeModeProvider.TimeModeSystem?.DayTimeMode.Subscribe(_ => Tell());
    }

    /// <summary>
    /// Without a time system the left side is null, which equals no TimeMode, so the result is
    /// false.
    /// </summary>
    public override bool IsPassed => _timeModeProvider.TimeModeSystem?.ActiveTimeMode == _config.TimeMode;

    public override void Dispose() => _listener?.Dispose();
}

public sealed record IsGameObjectActiveConditionConfig : IConditionConfig
{
    public SceneObject? GameObject { get; init; }
    public bool Invert { get; init; }
    public string Name => $"Is gameObject ({GameObject?.Name}){(Invert ? " not" : "")} active";
}

public sealed class IsGameObjectActiveCondition(IsGameObjectActiveConditionConfig config) : AbstractCondition
{
    /// <summary>
    /// An object that is not set or no longer alive counts as inactive, so with Invert the
    /// condition passes for it.
    /// </summary>
    public override bool IsPassed => (config.GameObject is { IsAlive: true, IsActiveInScene: true }) != config.Invert;
}

/// Whether the player is looking at the goods of a shop's counter.
public sealed record IsEquipmentShopInteractionRunningConfig : IConditionConfig
{
    public WandShopInteractionController? Wands { get; init; }
    public BroomShopInteractionController? Brooms { get; init; }
    public bool Invert { get; init; }
    public string Name => $"Is shop interaction {(Invert ? "not " : "")}running";
    /// <summary>
    /// If both are set, Wands wins and Brooms is ignored. The cast gives ?? a common type for the
    /// two controllers.
    /// </summary>
    internal IEquipmentShopInteractionController? Controller => (IEquipmentShopInteractionController?)Wands ?? Brooms;
}

public sealed class IsEquipmentShopInteractionRunning(IsEquipmentShopInteractionRunningConfig config) : AbstractCondition
{
    /// <summary>
    /// With neither controller set, no interaction counts as running: false, or true with Invert.
    /// </summary>
    public override bool IsPassed => config.Controller is { IsInteractionRunning: true } != config.Invert;
}

/// Whether the player has found an item, or still carries it.
public sealed record IsCollectedWorldItemConfig : IConditionConfig
{
    public required WorldCollectableItemId ItemId { get; init; }
    public bool IsCarried { get; init; }
    public bool Invert { get; init; }
    public string Name => $"Is item ({ItemId}){(Invert ? " not" : "")} {(IsCarried ? "carried" : "collected")}";
}

public sealed class IsCollectedWorldItem : AbstractCondition
{
    private readonly IsCollectedWorldItemConfig _config;
    private readonly IWorldCollectablesProgressService _progress;

    public IsCollectedWorldItem(IsCollectedWorldItemConfig config, IWorldCollectablesProgressService progress)
    {
        _config = config;
        _progress = progress;
        progress.OnItemCollected += Hear;
    }

    /// <summary>
    /// IsCarried chooses which question the service is asked; Invert then applies to either answer.
    /// An item that was collected but is no longer carried passes with IsCarried false and fails
    /// with it true.
    /// </summary>
    public override bool IsPassed =>
        (_config.IsCarried ? _progress.IsCarried(_config.ItemId) : _progress.IsCollected(_config.ItemId)) != _config.Invert;

    /// <summary>
    /// Until this runs, the service's event keeps a reference to the condition and goes on calling
    /// it.
    /// </summary>
    public override void Dispose() => _progress.OnItemCollected -= Hear;

    /// <summary>
    /// Runs for whichever item was collected, not just the configured one; IsPassed then looks up
    /// ItemId.
    /// </summary>
    private void Hear(WorldCollectableItemId _) => Tell();
}
