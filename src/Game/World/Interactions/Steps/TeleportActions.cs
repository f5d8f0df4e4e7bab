using Korrin.UI;

namespace Korrin.World;

/// Moves the player to another place during a white flash, so that the change is not visible.
public sealed record SeamlessPlayerTeleportActionConfig(PositionConfig TeleportPosition) : IInteractableActionConfig
{
    public ScreenFadeConfig Fade { get; init; } = new();
}

public sealed class SeamlessPlayerTeleportAction(
    SeamlessPlayerTeleportActionConfig config,
    IPlayerProvider playerProvider,
    IPlayerRepositioningService repositioning,
    IPopupProvider popupProvider,
    IRenderVolumesProvider renderVolumesProvider
) : LastingInteractableAction
{
    public override async Task InvokeAsync(IInteractable interactable, IUnit? influencer, CancellationToken cancellationToken)
    {
        var player = playerProvider.Unit!;
        player.Input.Hold(this);
        try
        {
            await renderVolumesProvider.ShowFadeAsync(popupProvider, config.Fade, cancellationToken);
            await repositioning.MoveToPositionAsync(config.TeleportPosition.InWorld(), alignCamera: true);
            await renderVolumesProvider.HideFadeAsync(popupProvider, config.Fade, cancellationToken);
        }
        finally
        {
            renderVolumesProvider.EndFade(popupProvider);
            player.Input.Release(this);
        }
    }
}

/// Takes the player through a door into a scene of its own, or out of it.
public sealed record SceneTeleportPlayerActionConfig(SceneId SceneId, PositionConfig TargetPosition) : IInteractableActionConfig
{
    /// The place of the door for marks that lead the player there; null for the place of the interaction.
    public Transform? TeleportPosition { get; init; }

    /// Whether the door leads into the scene; otherwise out of it.
    public bool ToPosition { get; init; } = true;
}

public sealed class SceneTeleportPlayerAction : LastingInteractableAction
{
    private readonly SceneTeleportPlayerActionConfig _config;
    private readonly ITeleportPlayerService _teleportPlayerService;
    private readonly IDisposable _portal;

    public SceneTeleportPlayerAction(
        SceneTeleportPlayerActionConfig config,
        IInteractable target,
        ITeleportPlayerService teleportPlayerService,
        ILocationConfigurations locations
    )
    {
        _config = config;
        _teleportPlayerService = teleportPlayerService;
        var (from, to) = config.ToPosition ? (locations.DefaultScene, config.SceneId) : (config.SceneId, locations.DefaultScene);
        _portal = teleportPlayerService.RegisterTeleport(config.TeleportPosition ?? target.Target, from, to);
    }

    public override Task InvokeAsync(IInteractable interactable, IUnit? influencer, CancellationToken cancellationToken) =>
        _config.ToPosition
            ? _teleportPlayerService.TeleportToLocationAsync(_config.SceneId, _config.TargetPosition.InWorld())
            : _teleportPlayerService.TeleportFromLocationAsync(_config.SceneId, _config.TargetPosition.InWorld());

    public override void Dispose() => _portal.Dispose();
}
