namespace Korrin.World;

/// The player picks ingredients until the recipe is complete or nothing is left to pick.
public sealed class PotionMakingMixingProcess(
    PotionMakingIngredientSet ingredientSet,
    Transform pot,
    DesignerActions potActions,
    DesignerActions wrongActions,
    PotionMakingAnimationsConfig animations,
    Layer ingredientLayer
)
{
    /// The most hits that are searched for an ingredient. One behind more objects than this can't be picked.
    private const int MostHits = 16;
    private const float Reach = 100;

    private readonly List<PotionIngredientId> _collected = [];
    private int _flyingIngredientsCount;

    /// Raised when a wrong ingredient has landed in the pot.
    public event Action? OnSpoilt;

    /// Ends when everything has landed in the pot.
    public async Task<PotionMakingResult> RunAsync(PotionRecipe recipe, CancellationToken cancellationToken)
    {
        _collected.Clear();
        _flyingIngredientsCount = 0;
        PotionMakingIngredient? pointedAt = null;
        try
        {
            while (true)
            {
                if (_flyingIngredientsCount == 0)
                {
                    if (recipe.IsCollected(_collected))
                        return new(PotionMakingResponse.Success, recipe.PotionId);
                    if (!ingredientSet.HasAvailableIngredients)
                        return PotionMakingResult.Wrong;
                }
                var next = FindIngredientUnderPointer();
                if (next != pointedAt)
                {
                    pointedAt?.Mark(false);
                    (pointedAt = next)?.Mark(true);
                }
                if (next is not null && Input.IsPressed(Key.MouseLeft))
                    SelectIngredient(next, recipe, cancellationToken);
                await Wait.Frame.With(cancellationToken);
            }
        }
        finally
        {
            pointedAt?.Mark(false);
        }
    }

    private void SelectIngredient(PotionMakingIngredient ingredient, PotionRecipe recipe, CancellationToken cancellationToken)
    {
        if (!ingredient.TrySelect())
            return;
        _flyingIngredientsCount++;
        FlyIngredientToPotAsync(ingredient, recipe, cancellationToken).Forget();
    }

    private async Task FlyIngredientToPotAsync(PotionMakingIngredient ingredient, PotionRecipe recipe, CancellationToken cancellationToken)
    {
        try
        {
            await ingredient.FlyToPotAsync(pot.Position, animations, cancellationToken);
            _collected.Add(ingredient.IngredientId);
            potActions.Run();
            if (recipe.Allows(_collected))
                return;
            wrongActions.Run();
            OnSpoilt?.Invoke();
        }
        catch (OperationCanceledException)
        {
            // An ingredient whose flight is cancelled stays where it is.
        }
        finally
        {
            _flyingIngredientsCount = Math.Max(0, _flyingIngredientsCount - 1);
        }
    }

    /// Ingredients lie close together, so the one whose middle is nearest to the pointer is used, unless it was picked already.
    private PotionMakingIngredient? FindIngredientUnderPointer()
    {
        if (Graphics.MainCamera is not { } camera)
            return null;
        Span<Hit> hits = new Hit[MostHits];
        var count = Physics.Cast(camera.Through(Input.Pointer), Reach, new HitFilter(ingredientLayer, HitsTriggers: true), hits);
        PotionMakingIngredient? nearest = null;
        var least = float.MaxValue;
        foreach (var hit in hits[..count])
        {
            if (hit.Collider?.Find<PotionMakingIngredient>(In.Parents) is not { CanSelect: true } ingredient)
                continue;
            var middle = camera.ToScreen(hit.Collider.Bounds.Center);
            var distance = Vector2.Distance(new(middle.X, middle.Y), Input.Pointer);
            if (distance < least)
            {
                nearest = ingredient;
                least = distance;
            }
        }
        return nearest;
    }
}
