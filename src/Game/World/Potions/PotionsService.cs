using Korrin.Common.Metagame.State;

namespace Korrin.World;

public enum PotionMakingResponse
{
    Canceled,
    Success,
    WrongPotion,
}

/// The result of an attempt. There is a potion only after a success.
public readonly record struct PotionMakingResult(PotionMakingResponse Response, PotionId? Potion = null)
{
    public static PotionMakingResult Cancel => default;
    public static PotionMakingResult Wrong => new(PotionMakingResponse.WrongPotion);

    public override string ToString() => $"{Response}, {Potion}";
}

public interface IPotionsService
{
    /// Raised when an attempt is over, also after a failure.
    event Action<PotionMakingResult>? OnHandleResult;
    Task<PotionMakingResult> UseTableAsync(IPotionMakingTable table, RecipeId recipeId, CancellationToken cancellationToken);

    /// How many of this potion the player has made in total.
    int GetAmount(PotionId potionId);
}

/// Saves which potions the player has made.
public sealed class PotionsService(IGameStateStorage gameStateStorage) : IPotionsService
{
    private const string LogCategory = "Potions";

    public event Action<PotionMakingResult>? OnHandleResult;

    private PotionsState State => gameStateStorage.Get().Inventory.Potions;

    public int GetAmount(PotionId potionId) => State.Potions.GetValueOrDefault(potionId.ToString()!);

    public async Task<PotionMakingResult> UseTableAsync(IPotionMakingTable table, RecipeId recipeId, CancellationToken cancellationToken)
    {
        AssertUtils.NotNull(table, nameof(table));
        var result = await table.StartPotionMakingAsync(recipeId, cancellationToken);
        var isChanged = HandleResult(result);
        DevLogs.Log($"[{LogCategory}] {result}");
        if (isChanged)
            gameStateStorage.Save();
        OnHandleResult?.Invoke(result);
        return result;
    }

    private bool HandleResult(PotionMakingResult result)
    {
        if (result.Response == PotionMakingResponse.Canceled)
            return false;
        if (result.Response == PotionMakingResponse.WrongPotion)
            State.WrongAmount++;
        else
        {
            var potion = result.Potion?.ToString();
            AssertUtils.NotEmpty(potion, "potionId");
            State.Potions[potion] = State.Potions.GetValueOrDefault(potion) + 1;
        }
        return true;
    }
}

public static class PotionMakingBindingUtility
{
    public static void BindPotionMaking(Container container) => container.Bind<PotionsService>();
}
