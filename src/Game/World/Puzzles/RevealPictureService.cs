using Korrin.UI;

namespace Korrin.World;

/// A picture in pieces. They are found in their order.
public sealed class PictureToRevealConfig : Asset
{
    public required Painting Image { get; init; }

    /// The paper over the picture: folds and stains.
    public required Painting Paper { get; init; }
    public float PaperStrength { get; init; } = 1;
    public float GrayscaleStrength { get; init; } = 1;
    public required IReadOnlyList<Mesh> Particles { get; init; }
}

public sealed class RevealPictureConfigurations : Asset
{
    /// Seconds.
    public float ShowDuration { get; init; } = 1;
    public float HideDuration { get; init; } = 1;
}

/// Shows pictures piece by piece. Each task is done when its animation is.
public interface IRevealPictureService
{
    /// Opens the picture with these pieces there already.
    Task ShowAsync(PictureToRevealConfig config, IReadOnlyList<int> revealedParticles);

    /// Opens the picture with so many of the first pieces there already.
    Task ShowAsync(PictureToRevealConfig config, int revealedParticles);
    Task RevealParticleAsync(int particleId, float duration);

    /// Gives the picture its colours.
    Task ReduceGrayscaleAsync(float duration);
    Task IncreaseGrayscaleAsync(float duration);
    Task HideAsync();
}

/// Shows one picture at a time. It remembers no progress: whoever shows a picture says what is there.
public sealed class RevealPictureService(IWindowProvider windowProvider, RevealPictureConfigurations configurations)
    : IRevealPictureService,
        INeedInitialize
{
    private RevealPicturePopupViewModel _popup = null!;
    private HintsPopupViewModel _hints = null!;

    private RevealPictureViewModel Picture => _popup.RevealView;

    public void Initialize()
    {
        _popup = windowProvider.GetPopup<RevealPicturePopupViewModel>(asSingle: true);
        _popup.Hide.Execute(null);
        _hints = windowProvider.GetPopup<HintsPopupViewModel>(asSingle: true);
    }

    public Task ShowAsync(PictureToRevealConfig config, int revealedParticles) =>
        ShowAsync(config, [.. Enumerable.Range(0, Math.Max(0, revealedParticles))]);

    public Task ShowAsync(PictureToRevealConfig config, IReadOnlyList<int> revealedParticles)
    {
        while (Picture.PictureParts.Count > 0)
            Picture.PictureParts.RemoveAt(Picture.PictureParts.Count - 1);
        for (var i = 0; i < config.Particles.Count; i++)
        {
            var part = new RevealPictureParticleViewModel();
            part.Image.Value = config.Image.Sprite;
            part.PaperLayer.Value = config.Paper.Sprite;
            part.Mesh.Value = config.Particles[i];
            part.Visibility.Value = revealedParticles.Contains(i) ? 1 : 0;
            part.GrayStrength.Value = config.GrayscaleStrength;
            part.PaperStrength.Value = config.PaperStrength;
            Picture.PictureParts.Add(part);
        }
        Picture.GrayStrength.Value = config.GrayscaleStrength;
        Picture.PaperStrength.Value = config.PaperStrength;
        _popup.Visibility.Value = 0;
        _popup.TryShow.Execute(null);
        _hints.IsWorldQuiet = true;
        return FrameTaskExtensions.LerpAsync(configurations.ShowDuration, share => _popup.Visibility.Value = share);
    }

    public Task RevealParticleAsync(int particleId, float duration)
    {
        var part = Picture.PictureParts[particleId];
        return FrameTaskExtensions.LerpAsync(duration, share => part.Visibility.Value = share);
    }

    public Task ReduceGrayscaleAsync(float duration) =>
        FrameTaskExtensions.LerpAsync(duration, share => Picture.GrayStrength.Value = 1 - share);

    public Task IncreaseGrayscaleAsync(float duration) =>
        FrameTaskExtensions.LerpAsync(duration, share => Picture.GrayStrength.Value = share);

    public async Task HideAsync()
    {
        await FrameTaskExtensions.LerpAsync(configurations.HideDuration, share => _popup.Visibility.Value = 1 - share);
        _popup.Hide.Execute(null);
        _hints.IsWorldQuiet = false;
    }
}

public static class RevealPictureBindingUtility
{
    public static void BindRevealPictureService(Container container)
    {
        container.Bind<RevealPictureService>();
        container.Bind<RevealPictureByPuzzleController>();
    }
}
