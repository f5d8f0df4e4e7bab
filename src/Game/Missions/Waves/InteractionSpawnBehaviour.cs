using Korrin.Units.CoreUnit.Interaction;

namespace Korrin.Missions;

/// Lets the player interact with a unit that comes into the world.
public sealed record InteractionSpawnBehaviour : ISpawnBehaviour
{
    public required UnitInteractionConfiguration Configuration { get; init; }

    /// The text on the button; null starts the interaction without a button.
    public LocalizationId? Label { get; init; }

    /// Metres.
    public float Radius { get; init; } = 2.5f;

    public void Apply(IUnit unit)
    {
        var interaction = unit.LetTalk(Configuration, Label, Radius);
        interaction.SetInteractionState(true);
        interaction.StartIdle().Forget();
    }
}
