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
        // The object is made asleep: the interaction can't begin before it has what it needs.
        var place = new SceneObject("Interaction", unit.Body.Transform) { IsActive = false };
        var interaction = place.Add(
            new UnitInteractionController
            {
                Name = unit.Stats.Preset.Id.ToString()!,
                InteractionLabel = Label ?? new(),
                CanAutoStart = Label is null,
            }
        );
        Scenes.Services.Inject(interaction);
        place.IsActive = true;
        interaction.Detector.SetRadius(Radius);
        interaction.SetConfiguration(Configuration);
        interaction.SetInteractionState(true);
        interaction.StartIdle().Forget();
    }
}
