using Korrin.Units.CoreUnit.Interaction;

namespace Korrin.Missions;

/// Gives a unit something to say or to show to whoever comes near.
public sealed record InteractionSpawnBehaviour : ISpawnBehaviour
{
    public required UnitInteractionConfiguration Configuration { get; init; }

    /// The text on the button; without one it begins by itself.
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
