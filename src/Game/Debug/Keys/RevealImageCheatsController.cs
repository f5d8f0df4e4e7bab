/*
 * Plays a fixed show on a key press: the picture with its first piece revealed, then again with
 * its last piece, and finally the return of its colours. OnPressed starts ShowImage without
 * waiting for it, and the gate keeps several shows in order.
 */
namespace Korrin.Cheats;

/// A key that shows how a picture is found piece by piece. Each further press plays it again.
public sealed class RevealImageCheatsController : CheatKeys
{
    private readonly TaskGate _turn = new();
    private IRevealPictureService _revealPictureService = null!;

    public required string ShowImageAction { get; init; }
    public required PictureToRevealConfig Config { get; init; }

    public void Construct(IRevealPictureService revealPictureService) => _revealPictureService = revealPictureService;

    protected override void OnPressed(string action)
    {
        if (action == ShowImageAction)
            ShowImage().Forget();
    }

    private async Task ShowImage()
    {
        // The turn is held until the method returns or throws, so that a second press cannot mix
        // its steps with those of a running show.
        using var turn = await _turn.Enter();
        // Pieces count from zero: with nine of them, the last is 8.
        var last = Config.Particles.Count - 1;
        await _revealPictureService.ShowAsync(Config, 0);
        await Wait.RealSeconds(1.5f);
        await _revealPictureService.RevealParticleAsync(0, 1);
        await Wait.RealSeconds(1);
        await _revealPictureService.HideAsync();
        await _revealPictureService.ShowAsync(Config, last);
        await Wait.RealSeconds(1.5f);
        await _revealPictureService.RevealParticleAsync(last, 1);
        await Wait.RealSeconds(1.5f);
        await _revealPictureService.ReduceGrayscaleAsync(1);
        await Wait.RealSeconds(1.5f);
        await _revealPictureService.HideAsync();
    }
}
