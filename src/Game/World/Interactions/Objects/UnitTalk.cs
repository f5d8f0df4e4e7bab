namespace Korrin.Units.CoreUnit.Interaction;

/// Adds talks to units, for all code that needs them.
public static class UnitTalk
{
    private const string Holder = "Interaction";

    /// If the unit already has a talk, it gets the new configuration.
    public static UnitInteractionController LetTalk(
        this IUnit unit,
        UnitInteractionConfiguration configuration,
        LocalizationId? label = null,
        float radius = 2.5f
    )
    {
        var interaction = unit.Body.Transform.SceneObject.Find<UnitInteractionController>(In.Children) ?? Add(unit, label);
        interaction.Detector.SetRadius(radius);
        interaction.SetConfiguration(configuration);
        return interaction;
    }

    private static UnitInteractionController Add(IUnit unit, LocalizationId? label)
    {
        // The object is created inactive, so that the interaction cannot start before it is set up.
        var place = new SceneObject(Holder, unit.Body.Transform) { IsActive = false };
        var interaction = place.Add(
            new UnitInteractionController
            {
                Name = unit.Stats.Preset.Id.ToString()!,
                InteractionLabel = label ?? new(),
                CanAutoStart = label is null,
            }
        );
        Scenes.Services.Inject(interaction);
        place.IsActive = true;
        return interaction;
    }
}
