using Korrin.Units.CoreUnit.Interaction;

namespace Korrin.Missions;

/// Has something to say or to show to whoever comes near.
public sealed record InteractionSpawnBehaviour : ISpawnBehaviour
{
    public required UnitInteractionConfiguration Configuration { get; init; }
    /// Metres.
    public float Radius { get; init; } = 2.5f;

    public void Apply(IUnit unit)
    {
        // It can't begin before it has what it needs.
        var place = new SceneObject("Interaction", unit.Body.Transform) { IsActive = false };
        var interaction = place.Add(new UnitInteractionController { Name = unit.Stats.Preset.Id.ToString()! });
        Scenes.Services.Inject(interaction);
        place.IsActive = true;
        interaction.Detector.SetRadius(Radius);
        interaction.SetConfiguration(Configuration);
        interaction.SetInteractionState(true);
    }
}
