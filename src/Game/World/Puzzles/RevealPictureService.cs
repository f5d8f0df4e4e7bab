using Korrin.UI;

namespace Korrin.World;

/// A picture in pieces, which are revealed in order.
public sealed class PictureToRevealConfig : Asset
{
    public required Painting Image { get; init; }

    /// The paper texture over the picture, with folds and stains.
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

/// Shows pictures piece by piece while the game is paused. Each task ends with its animation.
public interface IRevealPictureService
{
    /// Opens the picture with these pieces already revealed.
    Task ShowAsync(PictureToRevealConfig config, IReadOnlyList<int> revealedParticles);

    /// Opens the picture with this many of the first pieces already revealed.
    Task ShowAsync(PictureToRevealConfig config, int revealedParticles);
    Task RevealParticleAsync(int particleId, float duration);

    /// Fades from grey to colour.
    Task ReduceGrayscaleAsync(float duration);
    Task IncreaseGrayscaleAsync(float duration);

    /// Shows a text about the picture. The task ends when the player continues.
    Task TellAsync(string words);
    Task HideAsync();
}

/// Shows one picture at a time. It doesn't remember any progress: the caller says which pieces are revealed.
public sealed class RevealPictureService(IWindowProvider windowProvider, RevealPictureConfigurations configurations)
    : IRevealPictureService,
        INeedInitialize
{
    private RevealPicturePopupViewModel _popup = null!;

    private RevealPictureViewModel Picture => _popup.RevealView;

    public void Initialize()
    {
        _popup = windowProvider.GetPopup<RevealPicturePopupViewModel>(asSingle: true);
        _popup.Hide.Execute(null);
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
        _popup.Words.Value = "";
        _popup.TryShow.Execute(null);
        return Animate(configurations.ShowDuration, share => _popup.Visibility.Value = share);
    }

    public Task RevealParticleAsync(int particleId, float duration)
    {
        var part = Picture.PictureParts[particleId];
        return Animate(duration, share => part.Visibility.Value = share);
    }

    public Task ReduceGrayscaleAsync(float duration) => Animate(duration, share => Picture.GrayStrength.Value = 1 - share);

    public Task IncreaseGrayscaleAsync(float duration) => Animate(duration, share => Picture.GrayStrength.Value = share);

    public Task TellAsync(string words)
    {
        _popup.Words.Value = words;
        return _popup.GoOn.WaitEventAsync();
    }

    public async Task HideAsync()
    {
        await Animate(configurations.HideDuration, share => _popup.Visibility.Value = 1 - share);
        _popup.Hide.Execute(null);
    }

    private static Task Animate(float duration, Action<float> show) => FrameTaskExtensions.LerpAsync(duration, show, useRealtime: true);
}

public static class RevealPictureBindingUtility
{
    public static void BindRevealPictureService(Container container)
    {
        container.Bind<RevealPictureService>();
        container.Bind<RevealPictureByPuzzleController>();
    }
}
