/*
 * Fills the slots for one round of potion making. Setup removes the previous objects, builds a
 * shuffled list of ids and has Spawn make one object per id. PotionMakingMixingProcess then asks
 * HasAvailableIngredients whether anything is left to pick.
 */
namespace Korrin.World;

/// Lays out the ingredients of the recipe, and others in the free slots.
public sealed class PotionMakingIngredientSet(
    IPotionIngredientConfigurations potionIngredientConfigurations,
    IAssetDatabase assetDatabase,
    IGameObjectFactory gameObjectFactory,
    Layer ingredientLayer
)
{
    private readonly List<PotionMakingIngredient> _spawnedIngredients = [];

    public bool HasAvailableIngredients => _spawnedIngredients.Exists(ingredient => ingredient is { IsAlive: true, CanSelect: true });

    public void Setup(IReadOnlyList<PotionRecipe.IngredientEntry> recipe, IReadOnlyList<Transform> ingredientSlots)
    {
        Clear();
        // Amounts are unrolled: two of A and one of B become A, A, B. With only two slots, B is
        // dropped.
        var ingredients = recipe.SelectMany(entry => Enumerable.Repeat(entry.Id, entry.Amount)).Take(ingredientSlots.Count).ToList();
        var all = potionIngredientConfigurations.PotionIngredientIdSet;
        var others = all.Where(id => recipe.All(entry => entry.Id != id)).ToList();
        // If the recipe uses all known ids, the fillers are drawn from those instead.
        if (others.Count == 0)
            others = [.. all];
        // Fillers may repeat. The second condition prevents a draw from an empty list.
        while (ingredients.Count < ingredientSlots.Count && others.Count > 0)
            ingredients.Add(Dice.Pick(others));
        ingredients.Shuffle();
        for (var i = 0; i < ingredients.Count; i++)
            Spawn(ingredients[i], ingredientSlots[i]);
    }

    public void Clear()
    {
        foreach (var ingredient in _spawnedIngredients)
            if (ingredient.IsAlive)
                gameObjectFactory.Destroy(ingredient.SceneObject);
        _spawnedIngredients.Clear();
    }

    private void Spawn(PotionIngredientId id, Transform slot)
    {
        var made = gameObjectFactory.Instantiate(assetDatabase.GetGameObject(potionIngredientConfigurations.GetAssetId(id)), slot);
        made.Transform.LocalPosition = Vector3.Zero;
        // The pointer search hits only this layer, and it needs a collider, hence the box below.
        foreach (var part in made.FindAll<Transform>(In.AllChildren))
            part.SceneObject.Layer = ingredientLayer;
        if (made.Find<Collider>(In.AllChildren) is null)
            made.Add(new BoxAroundBody());
        var ingredient = made.Find<PotionMakingIngredient>() ?? made.Add(new PotionMakingIngredient());
        ingredient.Initialize(id);
        _spawnedIngredients.Add(ingredient);
    }
}
