using R3;

namespace Korrin.World;

/// Something worth going to. Two points are never equal, even with the same content.
public interface IPointOfInterest
{
    IPointOfInterestPositionProvider PositionProvider { get; }

    /// The scene of the point; null for the city.
    SceneId? SceneId { get; }
}

public abstract class AbstractMissionPointOfInterest(
    IPointOfInterestPositionProvider position,
    IndicatorType indicatorType,
    bool showIndicator,
    bool showBeacon,
    SceneId? sceneId
) : IPointOfInterest
{
    public string Id { get; } = Guid.NewGuid().ToString();
    public IPointOfInterestPositionProvider PositionProvider => position;
    public IndicatorType IndicatorType => indicatorType;

    /// True for the goal of a side mission. The goal of the story is marked at the same time, so it must look different.
    public bool IsBesideStory { get; set; }
    public IndicatorType Look => IsBesideStory && indicatorType == IndicatorType.ReachPoint ? IndicatorType.SideReachPoint : indicatorType;

    /// True if it has a mark on the screen.
    public bool ShowIndicator => showIndicator;

    /// True if it has a beam of light in the city.
    public bool ShowBeacon => showBeacon;
    public SceneId? SceneId => sceneId;
    public virtual ReadOnlyReactiveProperty<bool>? Visibility => null;
}

/// Where a mission wants the player to go.
public sealed class MissionPointOfInterest(
    IPointOfInterestPositionProvider position,
    IndicatorType indicatorType,
    bool showBeacon = true,
    bool showIndicator = true,
    SceneId? sceneId = null
) : AbstractMissionPointOfInterest(position, indicatorType, showIndicator, showBeacon, sceneId);

/// A camp. It is marked by a beam of light only, while it can be cleared.
public sealed class CampPointOfInterest(
    IPointOfInterestPositionProvider position,
    bool showIndicator,
    IndicatorType indicatorType,
    SceneId? sceneId = null
) : AbstractMissionPointOfInterest(position, indicatorType, false, showIndicator, sceneId)
{
    public ReactiveProperty<bool> IsVisible { get; } = new();
    public override ReadOnlyReactiveProperty<bool> Visibility => IsVisible;
}

/// A person or object, marked on the screen only.
public sealed class SimpleTransformPointOfInterest(
    PointOfInterestTransformPositionProvider position,
    IndicatorType indicatorType,
    SceneId? sceneId = null
) : AbstractMissionPointOfInterest(position, indicatorType, true, false, sceneId);

/// Somebody who gives a chain of missions.
public sealed class QuestGiverPointOfInterest(
    IPointOfInterestPositionProvider positionProvider,
    MissionChainId questChainId,
    SceneId? sceneId = null
) : IPointOfInterest
{
    public IPointOfInterestPositionProvider PositionProvider => positionProvider;
    public SceneId? SceneId => sceneId;
    public MissionChainId QuestChainId => questChainId;

    /// True while the quest giver has something to say.
    public ReactiveProperty<bool> IsActive { get; } = new();
}

public static class PointOfInterestExtensions
{
    public static MissionPointOfInterest ToMissionPointOfInterest(this Transform transform, IndicatorType indicatorType) =>
        new(new PointOfInterestTransformPositionProvider(transform), indicatorType);

    public static CampPointOfInterest ToCampPointOfInterest(this Transform transform, bool showIndicator, IndicatorType indicatorType) =>
        new(new PointOfInterestTransformPositionProvider(transform), showIndicator, indicatorType);

    public static IPointOfInterest ToSimplePointOfInterest(this Transform transform, IndicatorType indicatorType) =>
        new SimpleTransformPointOfInterest(new(transform), indicatorType);
}
