using Korrin.Common.Metagame.Configuration;

namespace Korrin.World;

/// A house in which the heroes can live.
public sealed record HouseConfig
{
    public required HouseId Id { get; init; }
    public required LocalizationId DisplayName { get; init; }
    public LocalizationId? Description { get; init; }
    public required SpriteAssetId CrestIconAssetId { get; init; }

    /// The reward for choosing this house.
    public IReadOnlyList<IContent> Reward { get; init; } = [];
}

public sealed record HouseTestQuestionConfig
{
    public required LocalizationId Title { get; init; }
    public required IReadOnlyList<HouseTestAnswerConfig> Answers { get; init; }
}

/// An answer with a picture, and the house that gets a point for it.
public readonly record struct HouseTestAnswerConfig(LocalizationId Text, SpriteAssetId ImageAssetId, HouseId HouseId);

public sealed class HouseSetConfiguration : Asset
{
    public IReadOnlyList<HouseConfig> ConfigSet { get; init; } = [];
    public IReadOnlyList<HouseTestQuestionConfig> TestQuestions { get; init; } = [];

    /// The house of players who have not chosen one.
    public required HouseId DefaultHouseId { get; init; }

    public HouseConfig GetConfig(HouseId houseId) =>
        ConfigSet.FirstOrDefault(house => house.Id == houseId)
        ?? throw new ConfigurationException($"House with id({houseId}) not setup in {nameof(HouseSetConfiguration)} config.");
}
