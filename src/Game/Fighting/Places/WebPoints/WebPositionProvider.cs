/*
 * Holds the input of both searches: the unit's configuration limits the handle types for zips, and
 * the last stick direction steers swings. SetConfigurationForUnit has to run for a new unit, or
 * the old limits stay.
 */
namespace Korrin.World;

/// Two searches: for zips along the aim, every frame; for swings in front of the hero, when one begins.
public sealed partial class WebPositionProvider(
    IWebInteractionConfig config,
    ICameraManager cameraManager,
    ICarChaseMissionConfiguration carChaseConfiguration
) : IWebPositionProvider
{
    private IUnitWebInteractionConfig? _unitConfig;
    private Vector2 _stickDirection;

    public WebSwingVolumeProvider? WebSwingVolumeProvider
    {
        get
        {
            // While no living provider is cached, each read searches the scene again.
            if (!field.IsAlive)
                field = Scenes.FindTagged(WebSwingVolumeProvider.Tag)?.Find<WebSwingVolumeProvider>();
            return field;
        }
    }

    public void OnStickInputChange(Vector2 direction) => _stickDirection = direction;

    public void SetConfigurationForUnit(IUnit unit)
    {
        _unitConfig = config.GetUnitConfig(unit.Stats.Preset.Id);
        // The old target may be of a type that this unit cannot use.
        _currentWebHandle = null;
        HasZipPoint = false;
    }

    private static Vector3 HeadOf(IUnitBody player) => player.Position + Vector3.Up * player.Height;
}
