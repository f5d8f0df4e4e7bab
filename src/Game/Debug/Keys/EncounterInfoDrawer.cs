namespace Korrin.Cheats;

/// Shows when the next scuffle may break out, or how far the hero may go from the present one.
public sealed class EncounterInfoDrawer : SceneComponent
{
    private EncountersService _encounters = null!;

    public required Label EncounterNewTimer { get; init; }
    public required Label EncounterSkipTimer { get; init; }

    public void Construct(EncountersService encounters) => _encounters = encounters;

    protected override void OnCreated() => EncounterNewTimer.SceneObject.IsActive = EncounterSkipTimer.SceneObject.IsActive = false;

    protected override void OnFrame()
    {
        var metres = _encounters.MetresToSkip;
        EncounterSkipTimer.SceneObject.IsActive = metres is not null;
        EncounterNewTimer.SceneObject.IsActive = _encounters.CurrentEncounterId is null;
        EncounterSkipTimer.Text = $"Scuffle is given up in {(int)(metres ?? 0)} m";
        EncounterNewTimer.Text = $"Next scuffle in {(int)_encounters.SecondsToNext} s";
    }
}
