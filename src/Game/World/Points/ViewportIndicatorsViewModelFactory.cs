namespace Korrin.UI;

public interface IViewportIndicatorsViewModelFactory
{
    IndicatorViewModel Create(IndicatorType indicatorType, string id, Transform? targetTransform);
}

/// Gives a mark the look of its type.
public sealed class ViewportIndicatorsViewModelFactory(IPlayerProvider playerProvider, IndicatorSetConfig indicatorSetConfig)
    : IViewportIndicatorsViewModelFactory
{
    public IndicatorViewModel Create(IndicatorType indicatorType, string id, Transform? targetTransform)
    {
        var look = indicatorSetConfig.Get(indicatorType);
        return new()
        {
            Id = { Value = id },
            Target = { Value = targetTransform },
            PlayerTransform = { Value = playerProvider.Unit?.Body.Transform },
            Icon = { Value = look.Icon },
            HighlightIcon = { Value = look.HighlightIcon },
            IconColor = { Value = look.IconColor },
            ShowArrow = { Value = look.ShowArrow },
            Offset = { Value = look.Offset },
            RootOffset = { Value = look.RootOffset },
            ScaleMultiplier = { Value = look.ScaleMultiplier },
            HighlightAnimation = { Value = look.HighlighAnimation },
            IconAnimation = { Value = look.IconAnimation },
            PlayHighlightAnimation = { Value = look.PlayHighlightAnimation },
            PlayIconAnimation = { Value = look.PlayIconAnimation },
            PlayAppearAnimation = { Value = look.PlayAppearAnimation },
            HighlightColor = { Value = look.HighlightColor },
            ArrowColor = { Value = look.ArrowColor },
            DistancePosition = { Value = look.DistancePosition },
            ShowIconOffscreen = look.ShowIconOffScreen,
            ShowDistanceOffScreen = look.ShowDistanceOffScreen,
            MinIndicatorShowDistance = look.MinIndicatorShowDistance,
            OnlyOffScreen = look.OnlyOffScreen,
            Leads = look.Leads,
            MinDistanceShowDistance = look.MinDistanceShowDistance,
            ShowDistance = { Value = !look.HideDistance },
        };
    }
}
