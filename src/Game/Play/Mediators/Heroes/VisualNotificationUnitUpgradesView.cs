/*
 * Watches four notification keys of one unit: its id alone and with the endings for skills,
 * gadgets and skins. Without a preset or an id there are none.
 */
namespace Korrin.UI;

/// All that waits for one hero.
public sealed class VisualNotificationUnitUpgradesView : AbstractVisualNotificationView
{
    public UnitPreset? Preset { get; set; }

    protected override IReadOnlyList<string> Keys => Preset?.Id.ToString() is { Length: > 0 } id ? [id, $"{id}_skills", $"{id}_gadgets", $"{id}_skins"] : [];

    public void SetUnit(IVisualNotificationsService notificationsService, UnitPreset unit)
    {
        // Set before Watch, so that Keys already belongs to the new unit.
        Preset = unit;
        Watch(notificationsService);
    }
}
