using System.Diagnostics.CodeAnalysis;

namespace Korrin.World;

public sealed class PotionId(string? value = "") : StringEntityId<PotionId>(value);

public sealed class RecipeId(string? value = "") : StringEntityId<RecipeId>(value);

public sealed class PotionIngredientId(string? value = "") : StringEntityId<PotionIngredientId>(value);

/// The ingredients, and the potion they make.
public sealed record PotionRecipe
{
    public required RecipeId Id { get; init; }
    public required PotionId PotionId { get; init; }
    public required IReadOnlyList<IngredientEntry> Recipe { get; init; }

    /// Pages of the book that is open while the player makes the potion.
    public IReadOnlyList<Painting> RecipeLists { get; init; } = [];

    /// True if nothing is missing and nothing else is in the pot.
    public bool IsCollected(IReadOnlyCollection<PotionIngredientId> pot) =>
        pot.Count == Recipe.Sum(entry => entry.Amount) && Recipe.All(entry => pot.Count(id => id == entry.Id) == AmountOf(entry.Id));

    /// True while everything in the pot belongs to the recipe.
    public bool Allows(IReadOnlyCollection<PotionIngredientId> pot) => pot.All(id => pot.Count(other => other == id) <= AmountOf(id));

    private int AmountOf(PotionIngredientId ingredient) => Recipe.Where(entry => entry.Id == ingredient).Sum(entry => entry.Amount);

    public readonly record struct IngredientEntry(PotionIngredientId Id, int Amount);
}

public interface IPotionMakingConfigurations
{
    bool TryGetRecipe(RecipeId id, [NotNullWhen(true)] out PotionRecipe? recipe);
}

public sealed class PotionMakingConfig : Asset, IPotionMakingConfigurations
{
    public IReadOnlyList<PotionRecipe> RecipeSet { get; init; } = [];

    public bool TryGetRecipe(RecipeId id, [NotNullWhen(true)] out PotionRecipe? recipe) =>
        (recipe = RecipeSet.FirstOrDefault(known => known.Id == id)) is not null;
}

public interface IPotionIngredientConfigurations
{
    /// All ingredients that may lie on a table.
    IReadOnlyList<PotionIngredientId> PotionIngredientIdSet { get; }
    GameObjectAssetId GetAssetId(PotionIngredientId ingredientId);
}

public sealed class PotionIngredientConfig : Asset, IPotionIngredientConfigurations
{
    public required IReadOnlyDictionary<PotionIngredientId, GameObjectAssetId> Ingredients { get; init; }

    [Newtonsoft.Json.JsonIgnore]
    public IReadOnlyList<PotionIngredientId> PotionIngredientIdSet => field ??= [.. Ingredients.Keys];

    public GameObjectAssetId GetAssetId(PotionIngredientId ingredientId) => Ingredients[ingredientId];
}

/// How an ingredient flies into the pot.
public sealed class PotionMakingAnimationsConfig : Asset
{
    /// Seconds.
    public float IngredientFlyDuration { get; init; } = 0.7f;

    /// Height of the top of the flight above the higher end, in metres.
    public float IngredientFlyHeight { get; init; } = 0.5f;

    /// How much an ingredient slows down at the top; 1 for not at all.
    public float IngredientFlyApexSlowdownPower { get; init; } = 1.2f;
}
