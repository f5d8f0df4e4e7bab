/*
 * Draws one index on creation and at each `ActivateRandom`, then switches the living variants so
 * that only the one at that index is active.
 */
namespace Utility;

/// Shows one of several variants.
public sealed class RandomObjectActivator : SceneComponent
{
    public IReadOnlyList<SceneObject> ObjectVariants { get; init; } = [];

    protected override void OnCreated() => ActivateRandom();

    public void ActivateRandom()
    {
        var chosen = Dice.Next(ObjectVariants.Count);
        for (var i = 0; i < ObjectVariants.Count; i++)
            if (ObjectVariants[i].IsAlive)
                ObjectVariants[i].IsActive = i == chosen;
    }
}
