using System.Diagnostics.CodeAnalysis;

namespace Korrin.Missions;

/// Several assets with conditions. The first whose condition holds is used.
public sealed record ConditionalAssetSet
{
    public IReadOnlyList<ConditionalAsset> ConditionalAssets { get; init; } = [];

    public bool TryGetAsset(IConditionFactory conditionFactory, [NotNullWhen(true)] out GameObjectAssetId? assetId) =>
        (assetId = ConditionalAssets.FirstOrDefault(asset => conditionFactory.IsPassed(asset.Condition))?.AssetId) is not null;
}

public sealed record ConditionalAsset
{
    public IConditionConfig Condition { get; init; } = new TrueConditionConfig();
    public required GameObjectAssetId AssetId { get; init; }
}
