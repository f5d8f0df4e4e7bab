namespace Korrin.UI;

/// Shows the cards below it face down first, and turns them over one by one.
public sealed class TurnsCards : SceneComponent
{
    /// Seconds from one card to the next.
    public float Pause { get; init; } = 0.14f;

    protected override void OnEnabled() => StartRoutine(Turn());

    private Routine Turn()
    {
        var cards = FindAll<ContentItemView>(In.Children);
        foreach (var card in cards)
            card.Reveal(false);
        foreach (var card in cards)
        {
            yield return Wait.RealSeconds(Pause);
            if (card.IsAlive)
                card.Reveal(true);
        }
    }
}
