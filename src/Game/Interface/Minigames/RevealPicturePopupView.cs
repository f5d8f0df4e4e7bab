/*
 * Shows a picture made of many pieces in a popup, with words and a button below it. Three view
 * models are nested like their views: the popup holds the picture, and the picture holds a list of
 * pieces. Gray and paper strength are set once on the picture, which copies them to its pieces,
 * while each piece has its own mesh, image and visibility. The piece's view passes these values to
 * a MeshSpriteRevealGraphic, which does the drawing.
 */
using R3;

namespace Korrin.UI;

/// A picture that the player has uncovered piece by piece. The game is paused until the player closes it.
public sealed class RevealPicturePopupViewModel : PopupViewModelBase
{
    public RevealPictureViewModel RevealView { get; } = new();

    /// Opacity of the whole window.
    public ReactiveProperty<float> Visibility { get; } = new();

    /// The text about the picture. The button to continue appears with it.
    public ReactiveProperty<string> Words { get; } = new("");
    /// <summary>
    /// Can be clicked only while Words is not empty, because the button stands in the foot.
    /// </summary>
    public IActionCommand GoOn { get; } = new ActionCommand();
}

public sealed class RevealPictureViewModel : ComponentViewModelBase
{
    /// <summary>
    /// Fill this list before setting the strengths below: a change is copied to the pieces that are
    /// in the list at that moment.
    /// </summary>
    public ReactiveList<RevealPictureParticleViewModel> PictureParts { get; } = new();
    public ReactiveProperty<float> GrayStrength { get; } = new();
    public ReactiveProperty<float> PaperStrength { get; } = new();
}

public sealed class RevealPictureParticleViewModel : ComponentViewModelBase
{
    public ReactiveProperty<Mesh?> Mesh { get; } = new();

    /// The whole picture.
    public ReactiveProperty<Sprite?> Image { get; } = new();
    public ReactiveProperty<Sprite?> PaperLayer { get; } = new();
    /// <summary>
    /// Starts at 0, at which the graphic draws nothing, so a piece stays unseen until this is
    /// raised. The graphic clamps it to between 0 and 1.
    /// </summary>
    public ReactiveProperty<float> Visibility { get; } = new();
    public ReactiveProperty<float> GrayStrength { get; } = new();
    public ReactiveProperty<float> PaperStrength { get; } = new();
}

public sealed class RevealPicturePopupView : PopupViewBase<RevealPicturePopupViewModel>
{
    public required RevealPictureView View { get; init; }

    /// The words and the button.
    public required SceneObject Foot { get; init; }
    public required Label WordsLabel { get; init; }
    public required Button GoOnButton { get; init; }

    protected override void OnBind(RevealPicturePopupViewModel model)
    {
        // Fades the window as a whole, apart from the visibility of the single pieces.
        Follow(model.Visibility, visibility => Get<UiGroup>().Alpha = visibility);
        Follow(
            model.Words,
            words =>
            {
                WordsLabel.Text = words;
                Foot.IsActive = words.Length > 0;
            }
        );
        OnClick(GoOnButton, model.GoOn);
        View.Bind(model.RevealView);
    }
}

public sealed class RevealPictureView : ComponentViewBase<RevealPictureViewModel>
{
    public required Transform ParticlesParent { get; init; }

    protected override void OnBind(RevealPictureViewModel model)
    {
        // Comes before the strengths are followed, so the views of the pieces are asked for first
        // and then receive the copied values through their own models.
        ShowEach(model.PictureParts, ParticlesParent);
        Follow(
            model.GrayStrength,
            strength =>
            {
                foreach (var part in model.PictureParts)
                    part.GrayStrength.Value = strength;
            }
        );
        Follow(
            model.PaperStrength,
            strength =>
            {
                // Writes to the piece's model and not to its graphic, so a value set directly on a
                // piece is overwritten by the next change here.
                foreach (var part in model.PictureParts)
                    part.PaperStrength.Value = strength;
            }
        );
    }
}

public sealed class RevealPictureParticleView : ComponentViewBase<RevealPictureParticleViewModel>
{
    public required MeshSpriteRevealGraphic MeshSpriteRevealGraphic { get; init; }

    /// <summary>
    /// Mesh and Image may be null while a piece is being filled in; the graphic skips drawing until
    /// it has both. A null PaperLayer only leaves out the paper.
    /// </summary>
    protected override void OnBind(RevealPictureParticleViewModel model)
    {
        Follow(model.Mesh, mesh => MeshSpriteRevealGraphic.Mesh = mesh);
        Follow(model.Image, image => MeshSpriteRevealGraphic.Sprite = image);
        Follow(model.PaperLayer, paper => MeshSpriteRevealGraphic.PaperLayer = paper);
        Follow(model.Visibility, visibility => MeshSpriteRevealGraphic.Visibility = visibility);
        Follow(model.GrayStrength, strength => MeshSpriteRevealGraphic.GrayScale = strength);
        Follow(model.PaperStrength, strength => MeshSpriteRevealGraphic.Paper = strength);
    }
}
